using System.Reflection;
using System.Text.Json;
using Protocol.Shop;
using Protocol.Treasure;
using Protocol.Twins;
using Server.Ads;
using Server.Http;
using Server.Treasure;

namespace Server.Tests;

/// <summary>Makes every call of the game with a single player, and checks that each response has the keys that the game reads.</summary>
public class EndpointTests : ServerTest
{
    private const string Get = "GET", Post = "POST", Put = "PUT", Delete = "DELETE";

    /// <summary>The paths that the game knows, but never calls.</summary>
    private static readonly string[] Uncalled = [Paths.CHEAT_SPIN, Paths.DAILY_GIFT];

    /// <summary>The calls, each with the record that the game reads from its response, or with the expected refusal.</summary>
    private static readonly Endpoint[] Endpoints =
    [
        new(Get, Paths.SYSTEM_CONFIG, typeof(SystemConfigData)),
        new(Get, Paths.GET_CONFIG_URL, typeof(RemoteConfigData)),
        new(Get, Paths.CHECK_GUEST_LOGIN_STATUS, typeof(CheckGuestLoginStatusData)),
        new(Post, Paths.REGISTER_URL, typeof(UserRecord), new EmailRequest { Email = "ann@example.org", Password = "long enough" }),
        new(Get, Paths.USER_INFO_URL, typeof(UserRecord)),
        new(Put, Paths.USER_INFO_URL, typeof(UserNameData), new UserNameData { NewName = "Ann" }),
        new(Put, Paths.USER_AVATAR, typeof(UserAvatarData), new UserAvatarData { AvatarId = 2, FrameId = 2 }),
        new(Post, Paths.LINK_USER_APP, Body: new LinkAppRequest { Uid = "a friend" }),
        new(Get, Paths.GET_CHECK_LOGIN),
        new(Get, Paths.GET_LIST, typeof(GetListData)),

        new(Post, Paths.TUTORIAL_REWARD_CLAIM, typeof(Protocol.Tutorials.Data), new Protocol.Tutorials.TutClaimReqModels()),
        new(Post, Paths.LOGIN_REWARD, typeof(Protocol.LoginRewards.Data)),
        new(Post, Paths.LOGIN_REWARD_CLAIM, Body: new Protocol.LoginRewards.LoginRewardGiftReq { Id = 1 }, Refusal: ErrorCode.NOT_EARNED),
        new(Post, Paths.DAILY_GIFT_CLAIM, typeof(DailyGiftData)),
        new(Post, Paths.DAILY_QUEST, typeof(Protocol.DailyQuests.Data)),
        new(Post, Paths.DAILY_BIG_QUEST, typeof(Protocol.DailyQuests.Data)),
        new(Get, Paths.ACHIEVEMENT, typeof(AchievementPlayerResponseData)),
        new(Get, Paths.ACHIEVEMENT_RANK, typeof(AchievementPlayerRankData)),
        new(Post, Paths.ACHIEVEMENT_CLAIM, Body: new AchievementClaimRequest { Id = "SPINS_1" }, Refusal: ErrorCode.NOT_EARNED),
        new(Get, Paths.GET_KITTY_BANK, typeof(KittyBankData)),

        new(Post, Paths.SLOT_START_GAME, typeof(StartData<Protocol.SlotGroup1.SlotGroup1_MachineDataStart>)),
        new(Post, Paths.SLOT_SPIN, typeof(SpinData<Protocol.SlotGroup1.SlotGroup1_MachineDataSpin>), new SpinRequestData { Bet = TestClient.Bet }),
        new(Post, Paths.SLOT_FREE_SPIN, Body: new SpinRequestData { Bet = TestClient.Bet }, Refusal: ErrorCode.NO_FREE_SPIN),
        new(Post, Paths.GAME_START_BONUS, Refusal: ErrorCode.NO_BONUS_GAME),
        new(Post, Paths.GAME_PLAY_BONUS, Refusal: ErrorCode.NO_BONUS_GAME),

        new(Post, Paths.LOTTO_START_GAME, typeof(PlayLottoData), new PackageLotto(0)),
        new(Post, Paths.PLAY_RANDOM_DICE, typeof(RandomDiceDataModel)),
        new(Get, Paths.MATCH_TWIN_START, typeof(MatchTwinData)),
        new(Post, Paths.PICK_MATCH_TWIN, typeof(MatchTwinData), new PickTwinRequest { Position = 3 }),
        new(Post, Paths.START_Goldcairn, typeof(GoldcairnResponseData)),
        new(Post, Paths.PLAY_BIG_TREASURE, typeof(TreasureResponse)),
        new(Post, Paths.PLAY_MEGA_TREASURE, typeof(TreasureResponse)),
        new(Post, Paths.UPDATE_ADS_BIG, typeof(AdsData)),
        new(Post, Paths.UPDATE_ADS_MEGA, typeof(AdsData)),
        new(Post, Paths.START_LUCKY_WHEEL, typeof(StartLuckyWheelResponse)),
        new(Post, Paths.PLAY_LUCKY_WHEEL, typeof(TreasureResponse)),
        new(Post, Paths.START_SUPER_SPIN, typeof(SuperSpin_MachinePlay)),
        new(Post, Paths.PLAY_SUPER_SPIN, typeof(SuperSpin_MachinePlay)),

        new(Get, Paths.FREE_BONUS_START_GAME, typeof(FreeBonusData)),
        new(Post, Paths.CLAIM_FREE_BONUS, typeof(FreeBonusData)),
        new(Post, Paths.UPDATE_REMAINING_PICK, typeof(RemainingPickData)),
        new(Get, Paths.WATCH_AD_STATUS, typeof(WatchAdData)),
        new(Post, Paths.CLAIM_SHOP_AD_REWARD, typeof(WatchAdData)),
        new(Post, Paths.CLAIM_POPUP_ADS, typeof(ClaimOfferResponseData), new ClaimPopupAdsRequestData { PopupId = AdOfferIds.Lobby1 }),
        new(Post, Paths.CLAIM_WIN_ADS, Body: new ClaimWinAdsRequestData { WinType = WinType.BIG_WIN }, Refusal: ErrorCode.NOT_EARNED),
        new(Post, Paths.UPDATE_TYPE_ADS, Body: new UpdateAdsTypeRequest { TypeAds = $"{EAdsLocation.Newbie}" }),
        new(Post, Paths.CLAIM_ADS_NEWBIE, typeof(ClaimAdResponseData)),
        new(Post, Paths.CLAIM_ADS_INTER, typeof(ClaimInterGiftResponseData)),
        new(Post, Paths.CLAIM_ADS_IDLE, typeof(ClaimAdResponseData)),
        new(Post, Paths.TRACKING_SHOW_ADS, Body: Ad),
        new(Post, Paths.TRACKING_CLICK_ADS, Body: Ad),
        new(Post, Paths.TRACKING_COMPLETE_ADS, typeof(AdsVerdict), Ad),

        new(Get, Paths.SHOP + "?category=CoinShop", typeof(List<DataItem>)),
        new(Get, Paths.IAP_BUNDLE_ID, typeof(string[])),
        new(Post, Paths.IAP_VERIFY_PURCHASE, Body: new VerifyPurchaseRequest { ProductId = "coins_1" }, Refusal: ErrorCode.INVALID_RECEIPT),
        new(Get, Paths.SHOP_REWARD_CLAIM, typeof(UserRecord)),

        new(Post, Paths.LOGIN_GOOGLE, Refusal: ErrorCode.NOT_CONFIGURED),
        new(Post, Paths.LOGIN_APPLE, Refusal: ErrorCode.NOT_CONFIGURED),
        new(Post, Paths.LINK_ACCOUNT_GOOGLE, Refusal: ErrorCode.NOT_CONFIGURED),
        new(Post, Paths.LINK_ACCOUNT_APPLE, Refusal: ErrorCode.NOT_CONFIGURED),
        new(Post, Paths.REFRESH_ACCESS_TOKEN, Refusal: ErrorCode.INVALID_REFRESH_TOKEN),
        new(Post, Paths.LOGIN_GUEST, typeof(UserRecord), new GuestLoginRequest { DeviceId = new('7', 32) }),
        new(Post, Paths.LOGIN_URL, typeof(UserRecord), new EmailRequest { Email = "ann@example.org", Password = "long enough" }),
        new(Post, Paths.LOGOUT),
        new(Delete, Paths.DELETE_ACCOUNT, Refusal: ErrorCode.INVALID_TOKEN),
    ];

    /// <summary>Like the game's options, but a missing key is an error if the game would pass null to a record's constructor for it.</summary>
    private static readonly JsonSerializerOptions Strict = new(Json.Options) { RespectRequiredConstructorParameters = true };

    private static TrackAdsData Ad => new() { AdsType = TrackAdsData.Reward, Uuid = "1" };

    protected override ServerOptions Options => base.Options with { PracticeStore = true };

    [Fact]
    public async Task EveryEndpoint_ReturnsKeysThatGameReadsAndRepeatsLostResponse()
    {
        var player = await Guest();
        List<string> faults = [];
        foreach (var endpoint in Endpoints)
        {
            await Server.ActFor(player.User.Id, Prepare);
            string id = TestClient.NewId();
            var response = await Send();
            if (response.Status?.Code != endpoint.Refusal?.ToString())
                faults.Add($"{endpoint.Path}: {response.Status?.Code ?? "no refusal"}");
            else if (endpoint.Data != typeof(UserRecord) && (await Send()).RawData?.ToString() != response.RawData?.ToString())
                faults.Add($"{endpoint.Path}: a repeated request, whose response was lost, gets another response");
            else if (endpoint.Data != null)
                faults.AddRange(MissingKeys(endpoint.Data, response.Data!.Value).Select(key => $"{endpoint.Path}: no {key}"));

            Task<ResponseData<JsonElement?>> Send() => player.Send<JsonElement?>(new(endpoint.Method), endpoint.Path, endpoint.Body, id);
        }
        Assert.Empty(faults);
        Assert.Equal(KnownPaths().Except(Uncalled).Order(), Endpoints.Select(it => it.Path.Split('?')[0]).Distinct().Order());
    }

    [Fact]
    public async Task CallsOfOnePlayer_ChangeNothingForAnother()
    {
        var (player, other) = (await Guest(), await Guest());
        string before = await Everything();
        await player.Claim<object>(PracticePaths.Orders, new { productId = "coins_1" }).Data();
        Sql($"INSERT INTO purchases (order_id, player, product, paid) VALUES ('1', '{player.User.Id}', 'remove_ads', 0)");
        foreach (var endpoint in Endpoints)
        {
            await Server.ActFor(player.User.Id, Prepare);
            await player.Send<object>(new(endpoint.Method), endpoint.Path, endpoint.Body, TestClient.NewId());
        }
        Assert.Equal(before, await Everything());

        async Task<string> Everything()
        {
            string[] paths = [Paths.USER_INFO_URL, Paths.GET_LIST, Paths.FREE_BONUS_START_GAME, PracticePaths.Orders];
            var parts = await Task.WhenAll(paths.Select(other.Get<object>));
            return string.Join('\n', parts.Append(await other.Post<object>(Paths.START_Goldcairn)).Select(part => part.RawData))
                + (await other.Enter()).RawData;
        }
    }

    private static IEnumerable<string> KnownPaths() => typeof(Paths).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (string)field.GetValue(null)!)
        .Where(path => path.StartsWith("/api/", StringComparison.Ordinal));

    /// <summary>Gives the player a watched ad, and access to the lucky wheel and the Super Spin.</summary>
    private static void Prepare(PlayerCall call)
    {
        AdTickets.Give(call);
        var trail = TreasureTrail.Of(call);
        (trail with { MegaChests = TreasureLimits.MegaChestsToWheel, Wheels = TreasureLimits.WheelsToSuperSpin }).Save(call);
    }

    /// <summary>Returns the keys that the game's record has, but the response lacks.</summary>
    private static IEnumerable<string> MissingKeys(Type record, JsonElement sent) =>
        MissingKeys(Json.ToElement(sent.Deserialize(record, Strict)), sent);

    private static IEnumerable<string> MissingKeys(JsonElement read, JsonElement sent) => read.ValueKind switch
    {
        JsonValueKind.Object => read.EnumerateObject().SelectMany(key =>
            sent.TryGetProperty(key.Name, out var value) ? MissingKeys(key.Value, value) : [key.Name]),
        JsonValueKind.Array => read.EnumerateArray().Zip(sent.EnumerateArray(), MissingKeys).SelectMany(keys => keys),
        _ => [],
    };

    private sealed record Endpoint(string Method, string Path, Type? Data = null, object? Body = null, ErrorCode? Refusal = null);
}
