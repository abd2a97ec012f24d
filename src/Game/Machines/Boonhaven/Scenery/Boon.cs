using Slot.Kit;
using Slot.Reels;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Boonhaven.BoonhavenArt;
using static Slot.Machines.Boonhaven.BoonhavensSoundDefine.AudioClip;

namespace Slot.Machines.Boonhaven;

/// <summary>Boon, the round moss god, who throws a coin into the wishing tree after every spin.</summary>
public sealed class Boon : Node
{
    private const float Sway = 10, SwaySeconds = 0.35f, ThrowSeconds = 1.5f, SecondsInHand = 0.22f, Arc = 20, Turns = 5;

    private static readonly Vector2 Hand = At(1579, 638), Crown = At(1450, 180);

    private readonly Performer figure = new(Scenery.Boon) { Y = 190, Scale = 0.86f };
    private readonly Node belly;
    private readonly Image coin = new(Scenery.Coin) { Active = false };
    private readonly Emitter trail = Sparkles.Glints(new(20), rate: 0, scale: 0.5f);

    public Boon()
    {
        Order = BoardOrder.Winners;
        trail.LeavesTrail = true;
        Children = [belly = new() { Position = At(1414, 852), Size = default(Vector2), Children = [figure] }, trail, coin];
    }

    public void Cheer() => figure.Cheer();

    public void FollowWins(BaseGameModeController controller) => figure.FollowWins(controller);

    public void TurnTo(Weather weather) => figure.TurnTo(weather == Weather.Shower ? SceneLight.BlueHour : SceneLight.Noon);

    /// <summary>Lets Boon throw a coin, and ends when the coin has reached the crown of the tree.</summary>
    public async Flow PlayFxCoin()
    {
        SoundManager.I?.PlayVaried(GOD_COIN);
        figure.Perform("Throw");
        Run(Rock());
        await RealSeconds(SecondsInHand);
        coin.Active = true;
        trail.Rate = 30;
        await RealSeconds(ThrowSeconds - SecondsInHand).Animate(CarryCoin, Ease.OutSine);
        coin.Active = false;
        trail.Rate = 0;
        trail.Burst(6);
    }

    private void CarryCoin(float progress)
    {
        coin.Position = trail.Position = Vector2.Lerp(Hand, Crown, progress) + new Vector2(Arc * 4 * progress * (1 - progress), 0);
        coin.LocalScale = new(MathF.Cos(progress * Turns * MathF.PI), 1, 1);
    }

    private async Flow Rock()
    {
        foreach (float degrees in (float[])[-Sway, Sway, 0])
            await belly.RotateTo(degrees, GameSeconds(SwaySeconds), Ease.InOutSine);
    }
}
