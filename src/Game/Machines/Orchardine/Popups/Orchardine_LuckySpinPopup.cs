using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;
using static Slot.Machines.Orchardine.OrchardineSoundDefine.AudioClip;
using Pictures = Slot.Machines.Orchardine.OrchardineArt.Wheel;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_LuckySpinPopup : LuckySpinPopup
{
    private const float Beside = 470;

    private static readonly WheelArt Art = new(Pictures.Disc)
    {
        Smear = Pictures.Smear,
        Rim = Pictures.Rim,
        Hub = Pictures.Hub,
        Pointer = Pictures.Pointer,
        Lamp = Pictures.Lamp,
        LabelAngle = null, // on its head, x9 would read as 6x
    };

    public Orchardine_LuckySpinPopup() : base(new(OPEN_MINIGAME_POPUP, CLICK_SPIN_WHEEL, SPINNING_LOOP, SPINNING_END))
    {
        SpinButton.Position = new(Beside, -220);
        PrizeText = new TextSprite(Skin.Digits.Gold) { Y = -20, FontSize = 72, MaxWidth = 500 };
        Fireworks = new()
        {
            Y = Art.LabelRadius,
            Children = [Sparkles.Rays(560, opacity: 0.45f), Sparkles.Stars(count: 40, speed: 1500), Sparkles.Glints(new(700, 320), rate: 12)],
        };
        Contents =
        [
            LetsSpinRect = new() { Children = [Sparkles.Rays(1100), OrchardinePanel.Wood.Title(Popups.LetsSpin, default)] },
            WheelRect = new()
            {
                Children =
                [
                    Wheel = new(Art, times => new Image(Pictures.Multiplier(times))) { Position = new(-400, -20), Children = [Fireworks] },
                    OrchardinePanel.Wood.Title(Popups.LetsSpin, new(Beside, 220), scale: 0.7f),
                    PrizeBoard = new Image(Pictures.PrizeBoard) { X = Beside, Children = [PrizeText] },
                    SpinButton,
                ],
            },
        ];
    }
}
