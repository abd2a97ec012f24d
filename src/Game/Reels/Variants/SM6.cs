using SlotMachine.Core.SM;

// The base variant's reel with two effects for free spins.
namespace SlotMachine.Core.SM6
{
    public class SM6_SlotGroup : SM_SlotGroup
    {
        public Node? fx_FreeSpinReel { get; init => field = AddHidden(value); }

        public Node? fx_QuetzoraFreeSpinReel { get; init => field = AddHidden(value); }

        public void ActivateFreeSpinReel(bool trigger) => fx_FreeSpinReel?.Active = trigger;

        public void ActivateQuetzoraFreeSpin(bool trigger) => fx_QuetzoraFreeSpinReel?.Active = trigger;
    }
}
