using Protocol.Treasure;
using Server.Features;
using Server.Http;

namespace Server.Treasure;

/// <summary>The lucky wheel, which players can spin after a number of prizes from Mega chests. All slices are equally likely.</summary>
internal sealed class LuckyWheel(Api api, ServerOptions options) : ServerFeature
{
    private const string Name = "lucky-wheel";

    public static GoldcairnData Describe(PlayerCall call, TreasureTrail trail) => new()
    {
        Name = Name, Value = $"{Economy.LuckyWheel.Max() * call.Player.Unit}", IsActive = trail.HasWheel, Progress = trail.MegaChests,
    };

    public override void Map()
    {
        api.SignedIn(HttpMethods.Post, Paths.START_LUCKY_WHEEL, Show);
        api.Paying(HttpMethods.Post, Paths.PLAY_LUCKY_WHEEL, Spin);
    }

    private static StartLuckyWheelResponse Show(PlayerCall call)
    {
        long unit = call.Player.Unit;
        (Earned(call) with { WheelUnit = unit }).Save(call);
        return new(new([.. Economy.LuckyWheel.Select(prize => $"{prize * unit}")], BaseValue: $"{unit}"));
    }

    private static TreasureTrail Earned(PlayerCall call)
    {
        var trail = TreasureTrail.Of(call);
        Refusal.Unless(trail.HasWheel, ErrorCode.NOT_EARNED);
        return trail;
    }

    private TreasureResponse Spin(PlayerCall call)
    {
        var trail = Earned(call);
        int slice = options.Chance.Below(Economy.LuckyWheel.Length);
        long prize = Economy.LuckyWheel[slice] * (trail.WheelUnit ?? call.Player.Unit);
        call.Pay(Name, prize);
        trail = trail.AfterWheel().Save(call);
        return new(call.Gateway, new($"{prize}")
        {
            SelectedIndex = slice,
            ProgressLuckyWheel = trail.MegaChests,
            IsActiveLuckyWheel = trail.HasWheel,
            ProgressSuperSpin = trail.Wheels,
            IsActiveSuperSpin = trail.HasSuperSpin,
        });
    }
}
