using System.Security.Cryptography;
using Protocol.SlotGroup1;

namespace Server.Tests;

/// <summary>A device that sends plain HTTP requests to the server.</summary>
public sealed class TestClient(string address)
{
    public const string Game = "slot-1-1";
    public const long Bet = 10_000;

    public static readonly HttpClient Http = new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = TimeSpan.FromMinutes(10), // to find a rare outcome, the server may need minutes on a busy computer
    };

    public string Address { get; set; } = address;

    /// <summary>The id of the machine that replaces "{game}" in a path.</summary>
    public string GameId { get; init; } = Game;

    public string DeviceId { get; init; } = RandomNumberGenerator.GetHexString(32);
    public string? AccessToken { get; set; }
    public UserRecord User { get; private set; } = new();

    public static string NewId() => Guid.NewGuid().ToString();

    public Task<TestClient> SignIn() => SignIn(Paths.LOGIN_GUEST, new { DeviceId });

    public async Task<TestClient> SignIn(string path, object body)
    {
        User = await Post<UserRecord>(path, body).Data();
        AccessToken = User.AccessToken;
        return this;
    }

    public async Task<bool> CanSignInAsGuest() =>
        (await Get<CheckGuestLoginStatusData>($"{Paths.CHECK_GUEST_LOGIN_STATUS}?deviceId={GuestLoginRequest.HashOf(DeviceId)}").Data())
        .GuestLoginEnabled;

    public Task<ResponseData<UserRecord>> Info() => Get<UserRecord>(Paths.USER_INFO_URL);

    public Task<ResponseData<StartData<SlotGroup1_MachineDataStart>>> Enter() => Post<StartData<SlotGroup1_MachineDataStart>>(Paths.SLOT_START_GAME);

    public Task<ResponseData<SpinData<SlotGroup1_MachineDataSpin>>> Spin(long bet = Bet, string? id = null, string path = Paths.SLOT_SPIN) =>
        Post<SpinData<SlotGroup1_MachineDataSpin>>(path, new { bet }, id ?? NewId());

    public Task<ResponseData<StartBonusData<Orchardine_MachineStartBonusGameData>>> OpenWheel() =>
        Post<StartBonusData<Orchardine_MachineStartBonusGameData>>(Paths.GAME_START_BONUS, null, NewId());

    public Task<ResponseData<PlayBonusData<Orchardine_MachinePlayBonusGameData>>> TurnWheel(string? id = null) =>
        Post<PlayBonusData<Orchardine_MachinePlayBonusGameData>>(Paths.GAME_PLAY_BONUS, null, id ?? NewId());

    public async Task<LargeNumber> Balance() => (await Info().Data()).Coin;

    /// <summary>Sends a POST request with a new idempotency key, as for any call that pays coins.</summary>
    public Task<ResponseData<T>> Claim<T>(string path, object? body = null) => Post<T>(path, body, NewId());

    public Task<ResponseData<T>> Get<T>(string path) => Send<T>(HttpMethod.Get, path);

    public Task<ResponseData<T>> Post<T>(string path, object? body = null, string? id = null) => Send<T>(HttpMethod.Post, path, body, id);

    /// <summary>Sends a request and returns its response. A body is sent as JSON, but a string is sent unchanged.</summary>
    public async Task<ResponseData<T>> Send<T>(HttpMethod method, string path, object? body = null, string? id = null)
    {
        using var request = new HttpRequestMessage(method, Address + path.Replace("{game}", GameId));
        if (body is not null)
            request.Content = new StringContent(body as string ?? Json.Write(body));
        if (AccessToken is not null)
            request.Headers.TryAddWithoutValidation("Authorization", $"Bearer {AccessToken}");
        if (id is not null)
            request.Headers.Add(Headers.RequestId, id);
        using var response = await Http.SendAsync(request);
        return ResponseData.CreateData<ResponseData<T>>(await response.Content.ReadAsStringAsync(), (int)response.StatusCode, response.ReasonPhrase);
    }
}

public static class ResponseExtensions
{
    /// <summary>Returns the data of the response. Fails the test if the call was refused.</summary>
    public static async Task<T> Data<T>(this Task<ResponseData<T>> call)
    {
        var response = await call;
        Assert.True(response is { IsSuccess: true, StatusCode: 200 }, response.Message);
        return response.Data!;
    }
}
