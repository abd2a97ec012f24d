namespace Soak;

// A short run would seldom meet a feature by chance, and hardly ever a jackpot.
public sealed partial class LongPlay
{
    private void StageFeatures(int atMost)
    {
        foreach (string part in StagedRound.RareParts(staging.Rules).Where(part => !HasBegun(part)).Take(atMost))
        {
            PlayThrough(part);
            if (!IsClean)
                return;
            if (!HasBegun(part))
                playLog.Find(Fault.Reported, $"The game has not come to \"{part}\", although that was staged");
        }
    }

    private bool HasBegun(string part) => chance.HasBegun(staging.Rules, part);

    private void PlayThrough(string part)
    {
        if (!Reach("a rest", () => GameState.IsAtRest))
            return;
        if (serverLedger.Balance < staging.Rules.Plays[0].Bet)
            Reopen(ManyCoins);
        playLog.Do("stage", part);
        Headless.Finish(staging.Approach(Outcomes.Begins(part)));
        if (GameState.IsInLobby)
            Headless.Finish(staging.Enter()); // a finger might answer what the machine asks first with another bet than the staged one

        // Disorder may change the bet, so it begins only when the staged step is played.
        PlayStagedSteps();
        Disorder();
        Rest();
    }

    private void PlayStagedSteps() => Reach("the staged step", () => chance.Remaining == 0, orElse: () =>
    {
        if (GameState.IsInLobby)
            PressTile();
        else
            finger.Press("Spin");
    });
}
