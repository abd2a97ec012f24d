using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

/// <summary>The scene of Neonvista: the machine on its boulevard. During free spins it rains, and the pink neon tubes turn cyan.</summary>
public sealed class NeonvistaScope : Node, IMachineScope
{
    public const string GameId = "slot-1-4";

    private readonly NeonvistaBackdrop street = new();
    private readonly CrossfadeImage logo = new(Cabinet.Logo(Street.Night), Cabinet.Logo(Street.Rain)) { Position = new(-701, 298) };
    private readonly NeonvistaBonus bonus = new();
    private readonly Node boulevard;
    private readonly NeonBanner banner;
    private readonly Neonvista_SlotMachineController board;
    private readonly NeonvistaController controller;

    public NeonvistaScope()
    {
        banner = new(street);
        var popups = new PopupController(
            new Neonvista_FreeSpinPopup(), new Neonvista_ResultFreeSpinPopup(), new Neonvista_LuckySpinPopup(), new Neonvista_MiniGameWinPopup(),
            new DiceStartPanel(), new DiceButtonPanel(), new DiceFinishPanel(), bonus);
        logo.Add(new Flickering());
        board = new(banner) { Position = new(85, -45) };
        Children =
        [
            boulevard = new() { Children = [street, new BetweenBars { Children = [logo, board] }] },
            banner,
            popups,
            controller = new(board, popups, banner),
        ];
    }

    public static void Register() => GameModeManager.Register(GameId, () => new NeonvistaScope(), () => new Neonvista_GameModeLoadingUI(),
        () => new Neonvista_PayTable(NeonvistaController.Instance.Model));

    protected override void OnCreated()
    {
        street.Cat.FollowWins(controller);
        board.Wins.LetRejoice(street.Cat);
        controller.IsFreeSpin.OnValueChanged.Listen(this, SetRain);

        // The avenue covers the whole window, so nothing needs to be drawn beneath it.
        bonus.PostPushAction.Listen(this, () => boulevard.Opacity = 0);
        bonus.PrePopAction.Listen(this, () => boulevard.Opacity = 1);
    }

    protected override void OnUpdate() => street.IsRushing = !board.AreReelsAtRest || banner.Active;

    private void SetRain(bool isRaining)
    {
        street.TurnTo(isRaining ? Street.Rain : Street.Night);
        street.Cat.FollowWins(controller);
        board.Wins.LetRejoice(street.Cat);
        logo.ShowSecond(isRaining);
        board.SetRain(isRaining);
    }
}
