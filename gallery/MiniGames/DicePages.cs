using Slot.MiniGames;

namespace Gallery.MiniGames;

/// <summary>Shows one throw of the dice mini-game, from the shaken cup to the flying coins.</summary>
public sealed class DicePage : GamePage
{
    public override void Pose(Film film)
    {
        var finger = film.Headless;
        finger.AdvanceUntil(() => finger.FindLive<DiceTable>() != null);
        film.Take(after: 0.8f, "The cup is shaken");
        film.Take(after: 0.9f, "and emptied");
        finger.Advance(0.25f);
        film.TakeStrip(4, every: 0.25f);
        finger.AdvanceUntil(() => finger.FindLive<RandomDiceController>()!.State == StateDice.IDLE);
        film.Take(after: 0.3f, "At rest");
        var collect = finger.WaitForButton("COLLECT");
        film.Take(caption: "Won");
        finger.TapWhenFree(collect);
        film.Take(after: 0.7f, "The coins fly");
    }

    protected override void Build() => Run(RandomDiceManager.Instance.Play());
}

public sealed class DiceWonPage : GamePage
{
    public override void Pose(Film film)
    {
        film.Headless.WaitForButton("COLLECT");
        film.Take(after: 0.5f);
    }

    protected override void Build() => Run(RandomDiceManager.Instance.Play());
}

/// <summary>Shows the prize of the dice mini-game with the longest amounts, in several window shapes.</summary>
public sealed class DiceShapesPage : GamePage
{
    public override void Pose(Film film)
    {
        film.Headless.WaitForButton("COLLECT");
        film.TakeShapes();
    }

    protected override void Build()
    {
        var play = new RandomDiceDataModel
        {
            baseReward = "125000000000", totalReward = "750000000000", diceData = new() { diceValue = 6 }, gameInfo = new() { isDiceUnlocked = true },
        };
        Sandbox.Network.MockData(Paths.PLAY_RANDOM_DICE, play);
        Run(RandomDiceManager.Instance.Play());
    }
}
