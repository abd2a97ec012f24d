using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Boonhaven.BoonhavenArt;

namespace Slot.Machines.Boonhaven;

public sealed class Boonhaven_GameRulesPopup(Group5Model model) : GiftPayTable(PayTable.Look, model, Symbols, Jackpot.CoinFace,
    new(Gift: "pot", Scatter: "rainbow",
        Draw: "After every spin, free ones too, Boon throws a coin into the tree. A great coin that falls back is yours."));

public sealed class Boonhaven_GameModeLoadingUI() : GameModeLoadingUI(
    "Every spin is a wish, and the tree may grant it",
    new LoadingBar(Loading.Track, Loading.Bow),
    [new BoonhavenBackdrop(), new Image(Loading.Cast) { Y = -70 }, new Image(Loading.Logo) { Y = 340, Scale = 0.9f }]);

public sealed class Boonhaven_FreeSpinBoard : GiftSpinBoard
{
    public Boonhaven_FreeSpinBoard()
        : base(new Image(Cabinet.Sign) { Y = 32 }, Cabinet.FreeSpinBoard, new(Digits.Spins) { X = 127, MaxWidth = 150 }) => Slides = false;
}
