using Protocol.Treasure;
using Server.Ads;
using Server.Features;
using Server.Http;

namespace Server.Treasure;

/// <summary>Describes the chests, the lucky wheel and the Super Spin of the treasure hub, and pays the chests.</summary>
internal sealed class TreasureHub(Api api) : ServerFeature
{
    public override void Map()
    {
        api.SignedIn(HttpMethods.Post, Paths.START_Goldcairn, Describe);
        api.Paying(HttpMethods.Post, Paths.PLAY_BIG_TREASURE, call => Open(call, Economy.BigChest));
        api.Paying(HttpMethods.Post, Paths.PLAY_MEGA_TREASURE, call => Open(call, Economy.MegaChest));
        api.Paying(HttpMethods.Post, Paths.UPDATE_ADS_BIG, call => PayAd(call, Economy.BigChest));
        api.Paying(HttpMethods.Post, Paths.UPDATE_ADS_MEGA, call => PayAd(call, Economy.MegaChest));
    }

    private static GoldcairnResponseData Describe(PlayerCall call)
    {
        var trail = TreasureTrail.Of(call);
        return new()
        {
            MachineData =
            [
                Describe(call, Economy.BigChest), Describe(call, Economy.MegaChest),
                LuckyWheel.Describe(call, trail), SuperSpin.Describe(call, trail),
            ],
        };
    }

    private static GoldcairnData Describe(PlayerCall call, Chest chest) => new()
    {
        Name = chest.Name,
        Value = $"{chest.Prize * call.Player.Unit}",
        IsActive = chest.Wait.IsOver(call),
        Countdown = chest.Wait.EndsAt(call).ToUnixTimeMilliseconds(),
        CountAds = chest.AdLimit.Used(call),
        AdsCountdown = chest.AdWait.EndsAt(call).ToUnixTimeMilliseconds(),
    };

    private static TreasureResponse Open(PlayerCall call, Chest chest)
    {
        var next = chest.Wait.Claim(call);
        long prize = chest.Prize * call.Player.Unit;
        call.Pay(chest.Name, prize);
        call.Raise(new ChestOpened());
        var trail = StepToWheel(call, chest);
        return new(call.Gateway, new($"{prize}")
        {
            Cooldown = next.ToUnixTimeMilliseconds(), ProgressLuckyWheel = trail?.MegaChests, IsActiveLuckyWheel = trail?.HasWheel,
        });
    }

    /// <summary>Pays the prize for an ad, even if the chest has become ready while the ad was playing.</summary>
    private static AdsData PayAd(PlayerCall call, Chest chest)
    {
        AdTickets.Spend(call);
        int count = chest.AdLimit.Claim(call);
        var next = chest.AdWait.Claim(call);
        long prize = chest.Prize * call.Player.Unit;
        call.Pay(chest.AdName, prize);
        var trail = StepToWheel(call, chest);
        return new(call.Gateway, new($"{prize}", count, next.ToUnixTimeMilliseconds())
        {
            ProgressLuckyWheel = trail?.MegaChests, IsActiveLuckyWheel = trail?.HasWheel,
        });
    }

    private static TreasureTrail? StepToWheel(PlayerCall call, Chest chest)
    {
        if (!chest.LeadsToWheel)
            return null;
        var trail = TreasureTrail.Of(call);
        return (trail with { MegaChests = trail.MegaChests + 1 }).Save(call);
    }
}
