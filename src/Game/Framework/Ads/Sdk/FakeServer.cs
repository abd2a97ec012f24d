using System.Text.Json.Nodes;

namespace Slot.Core;

/// <summary>Simulates a simple user server, to try out a prototype offline. The game does not use it.</summary>
public sealed class FakeServer
{
    private const string User = "/api/v1/user", UserId = "66ab5574a1b2c3d4e5f60001", RewardId = "66ab5574a1b2c3d4e5f60002";
    private const string GameDataKey = "__gameData";

    public static FakeServer Instance { get; } = new();

    private static Preferences Store => Preferences.Current;

    /// <summary>Returns the response to a request as JSON text, or null if the path is unknown.</summary>
    public string? GetFakeUrl(string path, string requestJson)
    {
        var request = JsonNode.Parse(requestJson == "" ? "{}" : requestJson)!;
        return path switch
        {
            $"{User}/login" => Login(request),
            $"{User}/info" => Login(new JsonObject { ["adsId"] = "1defsf", ["gamePackageId"] = GameSetup.PackageId, ["deviceId"] = UserId }),
            $"{User}/reward" => Respond(new { amount = 1, isSuccess = true, user = UserId, id = RewardId }, "GET_SUCCESS", "Get data success."),
            $"{User}/reward/received" => Respond(new { coin = 1, money = 701 }),
            $"{User}/coin" => Raise("coin", request),
            $"{User}/money" => Raise("money", request),
            $"{User}/exp" => Raise("exp", request),
            $"{User}/level-map-current" => Raise("levelMapCurrent", request),
            $"{User}/win-lose" => CountResult(request),
            User => Replace(request, "coin", "exp", "levelMapCurrent"),
            $"{User}/sync" => Replace(request),
            _ => null,
        };
    }

    private static int Stored(string name) => Store.GetInt($"__{name}");

    private static void SetStored(string name, int value) => Store.SetInt($"__{name}", value);

    private static string Respond(object data, string code = "UPDATE_SUCCESS", string message = "Update success.") =>
        Json.Write(new { data, isSuccess = true, statusCode = 200, success = new { code, message } });

    private static string Raise(string name, JsonNode request)
    {
        SetStored(name, Stored(name) + ((int?)request[name] ?? 0));
        return Respond(new JsonObject { [name] = Stored(name) });
    }

    private static string CountResult(JsonNode request)
    {
        string outcome = (bool?)request["result"] == true ? "win" : "lose";
        SetStored(outcome, Stored(outcome) + 1);
        return Respond(new { win = Stored("win"), lose = Stored("lose") });
    }

    private static string Replace(JsonNode request, params string[] numbers)
    {
        foreach (string name in numbers)
            SetStored(name, (int?)request[name] ?? 0);
        Store.SetString(GameDataKey, (string?)request["gameData"] ?? "");
        return Respond(new { });
    }

    private static string Login(JsonNode request) => Respond(new
    {
        accessToken = ZorvikConfig.Instance?.fakeAccessToken ?? "",
        timeExpired = LocalTime("2027-04-28T09:31:01.003Z"),
        gamePackageId = (string?)request["gamePackageId"],
        gameId = 0,
        deviceId = (string?)request["deviceId"],
        adsId = (string?)request["adsId"],
        platform = (int?)request["platform"] ?? 0,
        gameConfig = JsonNode.Parse(ZorvikConfig.Instance?.gameConfig is { Length: > 0 } config ? config : "{}"),
        locked = false,
        coin = Stored("coin"),
        money = Stored("money"),
        exp = Stored("exp"),
        levelMapCurrent = Stored("levelMapCurrent"),
        gameData = Store.GetString(GameDataKey),
        win = Stored("win"),
        lose = Stored("lose"),
        _id = UserId,
        createdAt = LocalTime("2024-08-01T09:31:00.922Z"),
        lastLogin = LocalTime("2024-08-01T09:31:01.003Z"),
        __v = 0,
        id = UserId,
        tapJoy = new { key = "" },
        ironSource = new { banner = "", interstitial = "", reward = "" },
    }, "LOGIN_SUCCESS", "Login success ");

    private static DateTimeOffset LocalTime(string instant) => DateTimeOffset.Parse(instant).ToLocalTime();
}
