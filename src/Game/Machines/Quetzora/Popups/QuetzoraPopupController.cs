using Slot.Kit;

namespace Slot.Machines.Quetzora;

public sealed class QuetzoraPopupController() : PopupController(
    new Quetzora_FreeSpinPopup(), new Quetzora_ResultFreeSpinPopup(), new QuetzoraBingoPopup(),
    new QuetzoraMiniGamePopUp(), new TreasureStartPanel(), new TreasureEndPanel());
