using SkiaSharp;
using Slot.Kit;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>
/// Celebrates a jackpot in the cave. Its plate rises out of the totem, and climbs from MINI to the jackpot's own tier, with more light and more coins
/// at each step. From MAJOR on, the idol on the wall comes to life, and dances on when the plate is back. The game continues meanwhile.
/// </summary>
internal sealed class JackpotShow : Node
{
    private const float StepSeconds = 0.34f, HoldSeconds = 1.2f, ReturnSeconds = 0.3f, RejoiceSeconds = 1.2f, FadeSeconds = 0.6f, FlashSeconds = 0.3f;
    private const float ScaleOnWall = 0.5f;

    private static readonly SKColor Amber = new(0xFFFFA030), Night = new(0xFF180410);

    /// <summary>The steps from the smallest jackpot to the greatest. A jackpot's celebration begins with the first, and ends with its own.</summary>
    private static readonly Step[] Steps =
    [
        new("MINI", Way: 0, new(0, 130), Scale: 1.35f, Rays: 600, Coins: 12, Dusk: 0),
        new("MAJOR", Way: 0.5f, new(0, 60), Scale: 2.3f, Rays: 1000, Coins: 14, Dusk: 0.3f) { Dance = "Cheer", Idol = 0.56f },
        new("GRAND", Way: 1, new(0, -70), Scale: 3.6f, Rays: 1500, Coins: 28, Dusk: 0.55f) { Dance = "Mega", Idol = 0.7f, Plumes = 18 },
    ];

    private readonly Box dusk = new(Night);
    private readonly Node light;
    private readonly Image rays = Sparkles.Rays(1), glow = new(Skin.Light.Glow) { IsAdditive = true, Tint = Amber };
    private readonly Performer idol = new(Altar.Idol) { Y = 180, Clock = Stage.GameTime };
    private readonly Image name = new() { Y = 14 };
    private readonly TextSprite amount = new(Digits.Win) { Y = -38, FontSize = 40, MaxWidth = 270 };
    private readonly Node plate;
    private readonly Emitter coins = new(
        Sparkles.Coins with { Life = 1.8f, Direction = (35, 145), Speed = (900, 2000), Gravity = 2000, Scale = (0.5f, 1) }, Stage.GameTime)
    {
        PlaysWhenEnabled = false,
    };

    private readonly Emitter plumes = new(new(MachineWinArt.Things)
    {
        Life = 2.4f, Speed = (500, 1500), Drag = 1.4f, Gravity = 500, Scale = (0.7f, 1.2f), Rotation = (0, 360), Spin = (-200, 200),
        ScaleOverLife = OverLife.EndSoftly,
    }, Stage.GameTime, maxParticles: 60)
    {
        PlaysWhenEnabled = false,
    };

    private Flow? showing;

    public JackpotShow()
    {
        Backdrop = new() { Active = false, Children = [dusk, light = new() { Children = [glow, rays] }, coins, plumes, idol] };
        Children = [plate = new() { Active = false, Children = [name, amount] }];
    }

    /// <summary>The part of the celebration that is behind the totems.</summary>
    public Node Backdrop { get; }

    /// <param name="totem">The totem that held the jackpot.</param>
    public void Celebrate(QuetzoraTotemItem totem, string tier, LargeNumber prize) => Restart(ref showing, () => Show(totem, tier, prize));

    /// <summary>Ends the celebration immediately.</summary>
    public void End() => showing?.Cancel();

    private async Flow Show(QuetzoraTotemItem totem, string tier, LargeNumber prize)
    {
        var place = totem.Position + totem.Words.Position;
        plate.Position = light.Position = place;
        plate.Scale = dusk.Opacity = light.Opacity = 0;
        idol.Active = false;
        idol.Scale = ScaleOnWall;
        Backdrop.Opacity = 1;
        using var lit = new Scope(() => Backdrop.Active = false);
        Backdrop.Active = true;
        int steps = Array.FindIndex(Steps, step => step.Name == tier) + 1;
        using (new Scope(() => (plate.Active, totem.Words.Active) = (false, true)))
        {
            (plate.Active, totem.Words.Active) = (true, false);
            Run(amount.Count(default, prize, GameSeconds(StepSeconds * steps)));
            foreach (var step in Steps[..steps])
            {
                Rise(step, place);
                await GameSeconds(StepSeconds);
            }
            await GameSeconds(HoldSeconds);
            var time = GameSeconds(ReturnSeconds);
            await Flow.All(
                plate.MoveTo(place, time, Ease.InQuad), plate.ScaleTo(1, time, Ease.InQuad), light.FadeTo(0, time), dusk.FadeTo(0, time));
        }
        await GameSeconds(RejoiceSeconds * (steps - 1));
        await Backdrop.FadeTo(0, GameSeconds(FadeSeconds));
    }

    private void Rise(Step step, Vector2 from)
    {
        var place = Vector2.Lerp(from, default, step.Way) + step.Above;
        var time = GameSeconds(StepSeconds * 0.8f);
        name.Sprite = Content.Get<Sprite>(Jackpot.Label(step.Name));
        Run(plate.MoveTo(place, time));
        Run(plate.ScaleTo(step.Scale, time, Ease.OutBack));
        Run(light.MoveTo(place, time));
        Run(light.FadeTo(1, time));
        Run(rays.ResizeTo(new(step.Rays), time));
        Run(dusk.FadeTo(step.Dusk, time));
        Run(GameSeconds(FlashSeconds).Animate(1, 0, strength => glow.Opacity = strength));
        glow.Size = new(step.Rays * 0.6f);
        coins.Position = plumes.Position = place;
        coins.Size = new(step.Rays / 4, 0);
        coins.Burst(step.Coins);
        plumes.Burst(step.Plumes);
        if (step.Dance == null)
            return;
        idol.Active = true;
        idol.IdleClip = step.Dance;
        Run(idol.ScaleTo(step.Idol, time, Ease.OutBack));
    }

    /// <param name="Way">How far the plate has moved from the totem to the middle of the cave, from 0 to 1.</param>
    /// <param name="Above">How far the plate is from that point, in canvas pixels.</param>
    /// <param name="Coins">How many coins burst out behind the plate.</param>
    private sealed record Step(string Name, float Way, Vector2 Above, float Scale, float Rays, int Coins, float Dusk)
    {
        /// <summary>The clip with which the idol dances. Null if she stays on the wall.</summary>
        public string? Dance { get; init; }

        /// <summary>The scale at which she dances.</summary>
        public float Idol { get; init; }

        /// <summary>How many plumes and orchids fly with the coins.</summary>
        public int Plumes { get; init; }
    }
}
