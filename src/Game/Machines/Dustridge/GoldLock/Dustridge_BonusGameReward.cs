using Protocol.SlotGroup3;
using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgePanel;

namespace Slot.Machines.Dustridge;

/// <summary>Shows how the total of the bonus game is calculated: (bronze wheel + gold wheel) x diamond wheel x 2 % of the total bet.</summary>
public sealed class Dustridge_BonusGameReward : FormulaPopup
{
    private const float SecondsEach = 0.35f, Suspense = 0.47f;

    private readonly TextSprite textBronze = Figure(), textGold = Figure(), textDiamond = Figure(), textMultiplier = Figure();
    private readonly Node[] groups;
    private readonly Image field;

    public Dustridge_BonusGameReward() : base("COLLECT")
    {
        FormulaText.Y = -236;
        FormulaText.MaxWidth = 1300;
        groups =
        [
            Group(FeatureConstants.BRONZE, textBronze, -510), Group(FeatureConstants.GOLD, textGold, -170),
            Group(FeatureConstants.DIAMOND, textDiamond, 170), Group("BET", textMultiplier, 510),
        ];
        field = new(Popups.Field) { Y = -90, Children = [TotalText] };
        Contents = WidePlanks.LayOut(Popups.GoldLock, Button, [.. groups, field, FormulaText]);
    }

    /// <summary>Shows the calculation, and ends when the popup has closed. Call it right after the popup is opened.</summary>
    /// <param name="bronze">
    /// The sum of the results on the bronze wheel. <paramref name="gold"/> and <paramref name="diamond"/> are those of the other wheels.
    /// </param>
    /// <param name="multiplier">What one point on the wheels pays, in coins: 2 % of the total bet.</param>
    public Flow AssignData(int bronze, int gold, int diamond, LargeNumber multiplier, LargeNumber total)
    {
        int factor = Math.Max(1, diamond);
        textBronze.Text = $"{bronze}";
        textGold.Text = $"{gold}";
        textDiamond.Text = $"X{factor}";
        textMultiplier.SetAmount(multiplier);
        TotalText.SetAmount(total);
        FormulaText.Text = "(Gold wheel + Bronze Wheel) X Diamond Wheel X Multiplier = \n Total Win ("
            + $"{bronze} + {gold}) X {factor} X {multiplier} = {AmountFormat.Full.Text(total)})";
        return ShowParts(SecondsEach, Suspense, [.. groups, FormulaText, field]);
    }

    private static TextSprite Figure() => new(Digits.Win) { Y = -70, FontSize = 52, MaxWidth = 250 };

    private static Image Group(string factor, TextSprite figure, float x) => new(Popups.Sum(factor)) { Position = new(x, 150), Children = [figure] };
}
