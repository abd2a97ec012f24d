using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgePanel;

namespace Slot.Machines.Dustridge;

/// <summary>Shows the sum of the coins' wheels, and what it pays.</summary>
public sealed class Dustridge_MiniLockBonusPopup : FormulaPopup
{
    private const float SecondsEach = 0.5f;

    private readonly Image field;

    public Dustridge_MiniLockBonusPopup() : base("COLLECT")
    {
        FormulaText.Y = -130;
        FormulaText.MaxWidth = 800;
        Contents = Planks.LayOut(Popups.CoinWheels, Button, field = new(Popups.Field) { Y = 60, Children = [TotalText] }, FormulaText);
    }

    /// <summary>Shows the sum and the win, and ends when the popup has closed. Call it right after the popup is opened.</summary>
    /// <param name="coinSum">The sum of the wheels' values in points. 50 points pay the total bet once.</param>
    public Flow ShowAnimation(LargeNumber coinSum, LargeNumber totalBet)
    {
        var multiplier = totalBet / 100 * 2;
        var total = coinSum * totalBet / 100 * 2;
        TotalText.SetAmount(total);
        FormulaText.Text = $"Scatter Coins x Multiplier = Total Win\n{coinSum} x {multiplier} = {AmountFormat.Full.Text(total)}";
        return ShowParts(SecondsEach, suspense: 0, FormulaText, field);
    }
}
