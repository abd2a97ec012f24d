using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Mellowpaw.MellowpawArt;

namespace Slot.Machines.Mellowpaw;

/// <summary>The transition between the reels and the bonus game: the screen goes dark, and the cat sleepwalks over clouds.</summary>
public sealed class Mellowpaw_Transition : Node
{
    private const float FadeDuration = 1, WalkSeconds = 3, HalfDistance = 400;

    private readonly Box cover = new(Night) { Margins = new(0), Opacity = 0 };
    private readonly Node walker = new() { Y = At(0, 560).Y, Children = [new Performer(Cat.Walker, "Walk")] };
    private readonly Node walk;
    private IDisposable? loadingCircle;

    public Mellowpaw_Transition()
    {
        Active = false;
        Order = UIManager.OrderAbove(EUILayer.Menu);
        walk = new() { Active = false, Children = [new Image(Dream.Path) { Position = At(960, 640) }, walker] };
        Children = [cover, walk];
    }

    /// <summary>Plays the transition, and ends when the cat has faded out. The screen stays covered until <see cref="FadeOut"/> is called.</summary>
    /// <param name="covered">Called when the screen is fully covered, to change the scene behind it.</param>
    /// <param name="isMirrored">Whether the cat walks from right to left.</param>
    public async Flow ShowAnimation(Action covered, bool isMirrored)
    {
        Active = true;
        await cover.FadeTo(1, GameSeconds(FadeDuration));
        covered();

        float direction = isMirrored ? -1 : 1;
        walker.ScaleX = direction;
        walker.X = -direction * HalfDistance;
        await Flow.All(walker.MoveXTo(direction * HalfDistance, GameSeconds(WalkSeconds + 2 * FadeDuration), Ease.Linear), ShowWalk());
        loadingCircle = LoadingCircleHandler.Show(this);
    }

    public async Flow FadeOut()
    {
        HideLoadingCircle();
        await cover.FadeTo(0, GameSeconds(FadeDuration));
        Active = false;
    }

    protected override void OnDestroyed() => HideLoadingCircle();

    private async Flow ShowWalk()
    {
        walk.Active = true;
        walk.Opacity = 0;
        await walk.FadeTo(1, GameSeconds(FadeDuration));
        SoundManager.I?.PlayInCacheAudioClip(MellowpawSoundDefine.AudioClip.CAT_MOVE);
        await GameSeconds(WalkSeconds);
        await walk.FadeTo(0, GameSeconds(FadeDuration));
        walk.Active = false;
    }

    private void HideLoadingCircle()
    {
        loadingCircle?.Dispose();
        loadingCircle = null;
    }
}
