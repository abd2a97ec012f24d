using Protocol.Treasure;
using Server.Features;
using Server.Http;

namespace Server.Treasure;

/// <summary>A hold-and-spin game that players earn with spins of the lucky wheel. It pays after the last spin.</summary>
internal sealed class SuperSpin(Api api, ServerOptions options) : ServerFeature
{
    private const string Name = "super-spin";
    private const int PlainCoin = 1;

    public static GoldcairnData Describe(PlayerCall call, TreasureTrail trail) => new()
    {
        Name = Name,
        Value = $"{Economy.SuperSpin.Prizes.Max(prize => prize.Value) * call.Player.Unit}",
        IsActive = trail.HasSuperSpin,
        Progress = trail.Wheels,
        IsCompleted = trail.OpenGame == null,
        Jackpot = Economy.SuperSpin.Prizes.Where(prize => prize.Symbol != PlainCoin).ToDictionary(prize => $"{prize.Symbol}", prize => prize.Value),
    };

    public override void Map()
    {
        api.SignedIn(HttpMethods.Post, Paths.START_SUPER_SPIN, Start);
        api.Paying(HttpMethods.Post, Paths.PLAY_SUPER_SPIN, Spin);
    }

    /// <summary>Starts a game, or returns the one that is still open, so that players cannot restart for a better first board.</summary>
    private SuperSpin_MachinePlay Start(PlayerCall call)
    {
        var trail = TreasureTrail.Of(call);
        Refusal.Unless(trail.HasSuperSpin, ErrorCode.NOT_EARNED);
        var game = trail.OpenGame ?? SuperSpinGame.Begin(call.Player.Unit, options.Chance);
        (trail with { OpenGame = game }).Save(call);
        return new(call.Gateway, game.Describe()) { Rule = Economy.SuperSpin };
    }

    private SuperSpin_MachinePlay Spin(PlayerCall call)
    {
        var trail = TreasureTrail.Of(call);
        Refusal.Unless(trail.OpenGame != null, ErrorCode.NO_BONUS_GAME);
        var game = trail.OpenGame.Spin(options.Chance);
        if (game.Board.HasRespinsLeft)
            (trail with { OpenGame = game }).Save(call);
        else
        {
            call.Pay(Name, game.Win);
            trail.AfterSuperSpin().Save(call);
        }
        return new(call.Gateway, game.Describe());
    }
}
