using Gallery.Sounds;
using Slot.Machines.Ghoulmarch;
using static Playtesting.GhoulmarchOutcomes;
using static Protocol.SlotGroup14.SlotConstants;

namespace Gallery.Machines.Ghoulmarch;

public sealed class GhoulmarchLoadingPage() : MachineLoadingPage<Ghoulmarch_GameModeLoadingUI>("ghoulmarch");

public sealed class GhoulmarchPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering() => Staging.Place(WithArmy(17));
}

public sealed class GhoulmarchWinPage() : MachinePage(GameId)
{
    protected override Flow Play() => SpinUntilWin(Ways);

    protected override void Take(Film film) => film.TakeStrip(6, every: 0.25f);
}

public sealed class GhoulmarchPatchPage() : MachinePage(GameId)
{
    protected override Flow BeforeEntering()
    {
        Staging.Next(Holds(9), Holds(10), Holds(10), Holds(10), Holds(10));
        return Staging.Place(InPatch(2, Pumpkin, Pumpkin, Pumpkin, MajorPumpkin, Pumpkin, Pumpkin, Pumpkin, MiniPumpkin));
    }

    protected override Flow Play() => GameSeconds(14);
}
