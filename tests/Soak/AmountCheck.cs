using System.Globalization;
using System.Text.RegularExpressions;
using Protocol.Models;
using Slot.Kit;
using Slot.Reels;

namespace Soak;

/// <summary>Compares the numbers on a machine with the server's responses. Those of the bars and windows around it are left out.</summary>
internal sealed partial class AmountCheck(MachineModel model, Action<string> report)
{
    /// <summary>How long a number must stand to be compared, in seconds. A shorter time is a step of one that is counting up.</summary>
    private const double MinStanding = 0.6;

    /// <summary>How many spins a number may be old, with their bonus games, since coins may still fly to a counter while the next spins turn.</summary>
    private const int RememberedSpins = 3;

    private const float MinOpacity = 0.3f, MinScale = 0.2f;

    private readonly Dictionary<Writing, Amount> standing = [];

    /// <summary>Called in every frame, and with <paramref name="isNew"/> when a response has arrived.</summary>
    /// <param name="landed">The response on which the reels have landed. It can be older than the latest.</param>
    public void Compare(BaseGameModeController machine, IReadOnlyList<MachineResponse> responses, MachineResponse landed, bool isNew)
    {
        if (LoadingCircleHandler.IsShowing)
            return; // the next scene may be waiting for its first response, behind a cover

        var visible = Stage.Current.FindAll<Writing>().Where(IsVisible).ToHashSet();
        double now = Stage.Current.RealTime.Now;
        double bet = (double)machine.BetInPlay;
        foreach (var (writing, amount) in standing.Where(it => now - it.Value.Since >= MinStanding).ToList())
        {
            bool isGone = !visible.Contains(writing);
            if ((isGone || isNew) && !IsTrue(isGone ? amount : amount with { Bet = bet }, machine, responses))
                report($"{amount.Text} at {writing.TreePath}, which no response contains");
            if (isNew && amount.Jackpots != null && standing.Values.Count(it => it.Jackpots == amount.Jackpots && it.Text == amount.Text) > 1)
                report($"two jackpots show {amount.Text}");
        }
        foreach (var gone in standing.Keys.Except(visible).ToList())
            standing.Remove(gone);
        foreach (var writing in visible)
            if (standing.GetValueOrDefault(writing)?.Text != writing.Text)
            {
                var opening = writing.Find<Popup>() == null ? null : landed;
                standing[writing] = new(writing.Text, now, bet, PositionOf(writing), writing.Find<JackpotBoard>(), opening);
            }
    }

    [GeneratedRegex(@"^\+?\$?([0-9][0-9,.]*)([KMBT]?)$")]
    private static partial Regex AmountPattern();

    private static bool IsVisible(Writing writing)
    {
        if (!writing.IsLive || !AmountPattern().IsMatch(writing.Text))
            return false;
        for (Node? node = writing; node != null; node = node.Parent)
            if (node.Opacity < MinOpacity || node.Scale < MinScale || node is BaseUIView
                || node is ReelCell cell && (cell.Reel.SpinState != SpinState.Idle || !cell.Reel.ResultSymbols.Contains(cell)))
                return false;
        return true;
    }

    /// <summary>Returns the position of the cell that the text is part of, or null if it is not part of one.</summary>
    private static int? PositionOf(Writing writing)
    {
        if (writing.Find<ReelCell>() is not { } cell)
            return null;
        var board = cell.Get<Board>();
        return board.SlotSettings.Positions.First(position => board.GetSlotSymbolByPosition(position) == cell);
    }

    /// <summary>Returns the number in a text, and what its last digit stands for.</summary>
    private static (double Number, double Step) Read(string text)
    {
        var match = AmountPattern().Match(text);
        string digits = match.Groups[1].Value.Replace(",", "");
        double unit = Math.Pow(1000, " KMBT".IndexOf(match.Groups[2].Value.PadLeft(1), StringComparison.Ordinal));
        int decimals = digits.Contains('.') ? digits.Length - digits.IndexOf('.') - 1 : 0;
        return (double.Parse(digits, CultureInfo.InvariantCulture) * unit, unit / Math.Pow(10, decimals));
    }

    private bool IsTrue(Amount amount, BaseGameModeController machine, IReadOnlyList<MachineResponse> responses)
    {
        var recent = Since(responses.Where(response => response.IsSpin).TakeLast(RememberedSpins).First());
        double[] bets = [amount.Bet, (double)machine.BetInPlay, (double)machine.GetCurBetElement().TotalBet];
        var (shown, step) = Read(amount.Text);
        bool isJackpot = model.Jackpots.Any(PaysIt);
        if (isJackpot || amount.Jackpots != null)
            return isJackpot;

        var shownSince = amount.Opening == null ? recent : Since(amount.Opening);
        var values = shownSince.SelectMany(response => amount.Position is { } cell ? response.Values[cell] : []).ToList();
        if (values.Count == 0)
        {
            double onCells = standing.Where(it => it.Value.Position != null).Sum(it => Read(it.Value.Text).Number);
            double onEffects = standing.Where(it => it.Key.Parent is WinEffect).Sum(it => Read(it.Value.Text).Number);
            values = [onCells, onEffects, .. shownSince.SelectMany(response => response.Numbers.Concat(Wins(response, responses)))];
        }
        double[] factors = [1, .. bets, .. bets.Select(bet => bet / model.Unit)];
        return factors.Any(factor => values.Exists(value => IsCutTo(value * factor)))
            || machine.Bet.Value.Bets.Exists(bet => IsCutTo((double)bet.TotalBet));

        // The first response also has the constants of the machine.
        MachineResponse[] Since(MachineResponse first) => [responses[0], .. responses.SkipWhile(response => response != first)];

        // A jackpot can include a pool, and the total of a feature can include a jackpot.
        bool PaysIt(JackpotModel jackpot)
        {
            bool isSum = jackpot.TakesPool || amount.Jackpots == null;
            double[] others = isSum ? [.. recent.SelectMany(response => response.Numbers)] : [0];
            return bets.Any(bet => others.Any(other => IsCutTo(jackpot.Bets * bet + other)));
        }

        // The digits that do not fit are cut off, not rounded.
        bool IsCutTo(double value) => value - shown > -0.01 && value - shown < step;
    }

    /// <summary>Returns what was won between each earlier response and this one: for example, by free spins without the spin that started them.</summary>
    private static IEnumerable<double> Wins(MachineResponse response, IReadOnlyList<MachineResponse> responses) =>
        responses.Select(earlier => response.RoundWin - earlier.RoundWin).Where(won => won > 0);

    /// <summary>A number that stands on the machine.</summary>
    /// <param name="Since">When it appeared, in seconds.</param>
    /// <param name="Bet">The bet in play when it appeared.</param>
    /// <param name="Position">The cell that it is part of, or null.</param>
    /// <param name="Jackpots">The board of jackpots that it is part of, or null.</param>
    /// <param name="Opening">If it is part of a popup, the response on which the reels had landed. A popup does not show anything older.</param>
    private sealed record Amount(string Text, double Since, double Bet, int? Position, JackpotBoard? Jackpots, MachineResponse? Opening);
}
