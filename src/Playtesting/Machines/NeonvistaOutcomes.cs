using Protocol.SlotGroup1;

namespace Playtesting;

public static class NeonvistaOutcomes
{
    /// <summary>A throw of the dice that pays the pool so many times.</summary>
    public static Predicate<Trial> DiceShow(int sum) => step =>
        step.Data<Neonvista_MachinePlayBonusGameData>() is var thrown && thrown.TotalWin == thrown.Amount * sum;
}
