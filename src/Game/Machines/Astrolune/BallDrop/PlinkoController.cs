using Protocol.SlotGroup1;
using Slot.Kit;
using static Slot.Machines.Astrolune.AstroluneArt;
using static Slot.Machines.Astrolune.AstroluneSoundDefine.AudioClip;

namespace Slot.Machines.Astrolune;

/// <summary>
/// The scene of the ball drop. The server decides the prize; the scene only decides which vase holds it, and how the ball gets there.
/// </summary>
public sealed class PlinkoController : Node
{
    private const float FadeSeconds = 0.5f, IntroSeconds = 0.5f, IntroShownSeconds = 1, SecondsAfterLanding = 3, AutoDropRealSeconds = 5;
    private const float GunsDistance = 300, GunsSeconds = 1, GunsDelay = 0.8f;

    private readonly Completion<(PlinkoDropButton Gun, Vector2 Start)> chosen = new();
    private readonly Astronomer owl = new() { Position = new(-790, -260), Scale = 0.8f };
    private readonly Skeleton greatMoon = new(Moonfall.GreatMoon) { Position = new(790, -60) };
    private readonly Image hint = new(Moonfall.Hint) { Position = new(790, 280), Opacity = 0 };
    private readonly Image intro = new(Moonfall.Intro) { Y = 40, Scale = 0, Order = 3 };
    private readonly Node gunsHolder;
    private readonly DropStudy? study;
    private AstroluneController controller = null!;

    public PlinkoController(DropStudy? study = null)
    {
        this.study = study;
        Order = UIManager.OrderAbove(EUILayer.Background);
        Opacity = 0;
        Guns = [.. PegField.DropPoints.Select(point => new PlinkoDropButton(point, gun => chosen.Set((gun, gun.DropPoint))))];
        gunsHolder = new() { Order = 1, Children = [.. Guns] };
        Children = [new AstroluneBackdrop(Outlook.Sky), greatMoon, Board, gunsHolder, owl, hint, intro];
        greatMoon.Loop("Idle");
    }

    public PlinkoBoard Board { get; } = new();

    public IReadOnlyList<PlinkoDropButton> Guns { get; }

    /// <summary>Puts the rewards into the vases. Throws if there is not exactly one for each vase.</summary>
    /// <param name="rewards">The rewards, in any order. They are shuffled.</param>
    public void DoInitialize(AstroluneController machine, IReadOnlyList<Astrolune_HoleData> rewards)
    {
        if (rewards.Count != PegField.HoleCount)
            throw new ArgumentException($"Expected {PegField.HoleCount} rewards, one for each hole, but got {rewards.Count}", nameof(rewards));
        controller = machine;
        var settings = new Astrolune_MiniGameSettings(machine.Model);
        var shuffled = HoleOrder.Place(rewards, reward => settings.GetHoleColor(reward.Id), Stage.Random);
        foreach (var (piece, reward) in Board.Field.Holes.Zip(shuffled))
            Board.AddHole(new(piece, reward, settings.GetHoleColor(reward.Id)));
    }

    /// <summary>Plays the ball drop from the intro to the landing. Returns the response with the prize, or null if the request failed.</summary>
    public async Flow<PlayBonusData<Astrolune_MachinePlayMiniGameData>?> BeginDrop()
    {
        await ShowStart();
        var (gun, start) = await AwaitChoice(AutoDropRealSeconds, isAutomatic: () => controller.IsSpinInfinity);
        SoundManager.Instance.PlayInCacheAudioClip(MINIGAME_CLICK_DROP);
        var played = await controller.PlayMiniGame();
        if (played?.MachineData?.Reward.Id is not { } id)
            return null;

        // The server has already paid the reward, so the caller gets it even if no vase holds it.
        if (Board.Holes.FirstOrDefault(hole => hole.Reward.Id == id) is { } target)
            await Drop(gun, await Plan(start, target));
        else
            Log.Error($"Cannot find target hole with id: {id}");
        return played;
    }

    public Flow FadeAway() => FadeTo(0, GameSeconds(FadeSeconds), Ease.InOutSine);

    protected override void OnCreated()
    {
        if (study != null)
            Run(PlayStudy(study));
    }

    /// <summary>Plays one drop with these test options, into vases without rewards.</summary>
    private async Flow PlayStudy(DropStudy switches)
    {
        foreach (var piece in Board.Field.Holes)
            Board.AddHole(new(piece, new(), eHoleColor.White));
        await ShowStart();
        var (gun, start) = await AwaitChoice(autoSeconds: 0, isAutomatic: () => switches.AutoDrop);
        await Drop(gun, switches.TryTakeRecord(out var record)
            ? BallCourse.Replay(Board.Field, record, Stage.Random)
            : await Plan(start, Board.Holes[switches.SpecifiedFinalHole ?? Stage.Random.Next(PegField.HoleCount)]));
    }

    private async Flow ShowStart()
    {
        await FadeTo(1, GameSeconds(FadeSeconds), Ease.InOutSine);
        await intro.ScaleTo(1, GameSeconds(IntroSeconds), Ease.OutBack);
        await GameSeconds(IntroShownSeconds);
        await Flow.All(intro.ScaleTo(1.3f, GameSeconds(IntroSeconds), Ease.InSine), intro.FadeTo(0, GameSeconds(IntroSeconds), Ease.InSine));
        SoundManager.I?.PlayInCacheAudioClip(MINIGAME_SHOW_VASE);
        foreach (var hole in Board.Holes)
            await hole.Show();
    }

    /// <summary>Lets the player choose a gun, or chooses one after <paramref name="autoSeconds"/> of real time in automatic play.</summary>
    private async Flow<(PlinkoDropButton Gun, Vector2 Start)> AwaitChoice(float autoSeconds, Func<bool> isAutomatic)
    {
        OfferGuns(true);
        for (float waited = 0; !chosen.IsSet; await NextFrame)
        {
            waited += isAutomatic() ? Stage.RealTime.Delta : 0;
            if (waited > autoSeconds)
                ChooseAnyGun();
        }
        OfferGuns(false);
        return await chosen;
    }

    private void ChooseAnyGun()
    {
        var gun = Guns[Stage.Random.Next(Guns.Count)];
        chosen.Set((gun, gun.Middle));
    }

    private void OfferGuns(bool isOffered)
    {
        foreach (var gun in Guns)
            gun.SetLock(!isOffered);
        hint.StopMoving();
        Run(hint.FadeTo(isOffered ? 1 : 0, GameSeconds(FadeSeconds)));
    }

    /// <summary>Computes the ball's course into the target. This runs on another thread, since it can take longer than a frame.</summary>
    private async Flow<BallCourse> Plan(Vector2 start, PlinkoHole target)
    {
        var field = Board.Field;
        var chance = new Random(Stage.Random.Next());
        return await WaitForTask(Task.Run(() => BallCourse.Plan(field, BallData.Moon, start, target.Piece, chance)));
    }

    private async Flow Drop(PlinkoDropButton gun, BallCourse course)
    {
        gun.Fire();
        Run(MoveGuns(isAway: true, GameSeconds(GunsSeconds).After(GunsDelay)));
        await Board.Drop(course);

        owl.Cheer();
        Run(greatMoon.Play("Wake"));
        Run(Board.ShakePosition(strength: 10, GameSeconds(0.4f)));
        Run(MoveGuns(isAway: false, GameSeconds(GunsSeconds)));
        await GameSeconds(SecondsAfterLanding);
    }

    /// <summary>Slides the guns up and fades them out, or brings them back. Without the fade, they would still be visible in a tall window.</summary>
    private Flow MoveGuns(bool isAway, Duration time) =>
        Flow.All(gunsHolder.MoveYTo(isAway ? GunsDistance : 0, time, Ease.InOutSine), gunsHolder.FadeTo(isAway ? 0 : 1, time, Ease.InOutSine));
}
