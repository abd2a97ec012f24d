using Protocol.Models;
using Server.Machines;

namespace Soak;

// Stages the machine's features, since a short run would seldom reach one by chance, and hardly ever a jackpot.
public sealed partial class LongPlay
{
    /// <summary>What is staged: each rare part of the model's figures at the usual bet, and the bonus game also at bets that change it.</summary>
    private List<(string Part, PlayStyle Style)> Features
    {
        get
        {
            var (rules, parts) = (staging.Rules, StagedRound.RareParts(staging.Rules).ToList());
            var usual = rules.Plays[0] with { Bet = Math.Max(bet, rules.Plays[0].Bet) };
            var otherBets = rules.Plays.Where(style => style is { Choice: not null, RaisesWhen: null } && style.Bet != rules.Plays[0].Bet);
            return
            [
                .. parts.Select(part => (part, usual)),
                .. from style in otherBets from part in parts where part == PartFigures.BonusGame select (part, style),
            ];
        }
    }

    private void StageFeatures(int atMost)
    {
        foreach (var (part, style) in Features.Where(feature => !HasBegun(feature.Part, feature.Style)).Take(atMost))
        {
            PlayThrough(part, style);
            if (!IsClean)
                return;
            if (!HasBegun(part, style))
                playLog.Report(Defect.ReportedFailure, $"\"{part}\" was staged at a bet of {style.Bet}, but did not start");
        }
    }

    private bool HasBegun(string part, PlayStyle style) => chance.HasBegun(staging.Rules, part, style.Bet);

    private void PlayThrough(string part, PlayStyle style)
    {
        if (!Reach("the game to come to rest", () => GameState.IsAtRest))
            return;
        if (serverLedger.Balance < style.Bet)
            Reopen(ManyBets * bet);
        playLog.Do("stage", part);
        Headless.Finish(staging.Approach(Outcomes.Begins(part), style, keepsState: daysPlayed > 0));
        if (GameState.IsInLobby)
            Headless.Finish(staging.Enter()); // a random press might answer the machine's entry question with another bet than the staged one
        if (GameState.Machine is { } machine) // it may have selected another bet, which the player had chosen before
            machine.SetCurBetElementIndex(machine.Bet.Value.Bets.FindIndex(element => element.TotalBet == style.Bet));

        // Random actions may change the bet, so they begin only when the staged step has been played.
        bool watchesAutoPlay = random.Next(2) == 0;
        PlayStagedSteps(watchesAutoPlay);
        Disorder(watchesAutoPlay);
        Rest();
    }

    private void PlayStagedSteps(bool watchesAutoPlay)
    {
        Reach("the staged step", () => chance.Remaining == 0, stopsRuns: !watchesAutoPlay, orElse: () =>
        {
            if (GameState.IsInLobby)
                PressTile();
            else if (watchesAutoPlay)
                StartEndlessPlay();
            else
                finger.Press("Spin");
        });
    }
}
