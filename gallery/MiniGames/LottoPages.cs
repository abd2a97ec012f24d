using Slot.MiniGames;

namespace Gallery.MiniGames;

/// <summary>Shows one draw of the lotto mini-game, from the title to the prize.</summary>
public class LottoPage : GamePage
{
    public override void Pose(Film film)
    {
        var finger = film.Headless;
        finger.AdvanceUntil(() => finger.FindLive<LottoDrum>() != null && !Gate.IsBusy);
        film.Take(after: 1.2f, "The title");
        film.Take(after: 0.9f, "Through the big top");
        film.Take(after: 2.4f, "The base prize");
        var shuffle = finger.WaitForButton("SHUFFLE");
        film.Take(after: 0.6f, "Ready");
        finger.TapWhenFree(shuffle);
        film.Take(after: 3, "The balls tumble");
        film.Take(after: 6.4f, "One rolls out");
        film.Take(after: 2.55f, "It comes forward");
        film.Take(after: 1.6f, "and multiplies the prize");
        finger.WaitForButton("COLLECT");
        film.Take(after: 0.3f, "Won");
    }

    protected override void Build() => Run(LottoManager.Instance.Play());

    protected static void StartDrum(Headless finger)
    {
        finger.PressWhenOffered("SKIP");
        finger.PressWhenOffered("SHUFFLE");
        finger.Advance(3);
    }
}

public sealed class LottoDrumPage : LottoPage
{
    public override void Pose(Film film)
    {
        StartDrum(film.Headless);
        film.Take();
    }
}

/// <summary>Shows the prize of the lotto mini-game with the longest amount, after the player has skipped the draw.</summary>
public sealed class LottoWonPage : LottoPage
{
    public override void Pose(Film film)
    {
        var draw = new PlayLottoData { CoinReward = "625000000000", AppearanceBall = new() { Key = "x25" } };
        Sandbox.Network.MockData(Paths.LOTTO_START_GAME, draw);
        StartDrum(film.Headless);
        film.Headless.PressWhenOffered("SKIP");
        film.Take(after: 0.6f);
    }
}

public sealed class LottoShapesPage : LottoPage
{
    public override void Pose(Film film)
    {
        StartDrum(film.Headless);
        film.TakeShapes();
    }
}
