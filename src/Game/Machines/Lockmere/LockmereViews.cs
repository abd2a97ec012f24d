using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Lockmere.LockmereArt;
using static Slot.Machines.Lockmere.LockmereSoundDefine.AudioClip;

namespace Slot.Machines.Lockmere;

public sealed class Lockmere_GameRulesPopup(Group5Model model) : GiftPayTable(PayTable.Look, model, Symbols, Popups.Safe,
    new(Gift: "bundle", Scatter: "ticket", Draw: "Every spin, free ones too, tries a code on the safe. If the digits stop green, it opens."));

public sealed class Lockmere_GameModeLoadingUI() : GameModeLoadingUI(
    "Six digits stand between you and the safe",
    new LoadingBar(Loading.Track, Loading.Ingots),
    [new Backdrop(Content.Get<Sprite>(Scenery.Hall)), new Image(Loading.Cast) { Y = -56 }, new Image(Loading.Logo) { Y = 376 }]);

public sealed class Lockmere_FreeSpinBoard() : GiftSpinBoard(new Image(Cabinet.Sign), Cabinet.FreeSpinBoard,
    new(Digits.Spins) { Position = new(200, -12), MaxWidth = 160 })
{
    public override void CountDown(int spins, int total)
    {
        base.CountDown(spins, total);
        SoundManager.I?.PlayInCacheAudioClip(UPDATE_FREESPIN);
    }
}
