using Protocol.SlotGroup9;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

public enum Fjordhelm_BonusGame_JackpotType { Mini, Minor, Major, Maxi, Mega }

/// <summary>A young dragon out of an egg. Each jackpot has its own kind of hatchling.</summary>
public sealed class Hatchling : Skeleton
{
    public const float FullSize = 480;

    /// <summary>Where the hatchling that wins the jackpot is shown: above the middle of the screen, in canvas pixels from there.</summary>
    public static readonly Vector2 Spotlight = new(0, 180);

    public Hatchling(float size)
    {
        Size = new(size);
        Clock = Stage.RealTime;
    }

    /// <summary>Returns the kind of the hatchling in an egg. Throws if the egg's value is no hatchling.</summary>
    public static Fjordhelm_BonusGame_JackpotType KindOf(BonusSymbol egg) =>
        (Fjordhelm_BonusGame_JackpotType)(egg.Value - SlotConstants.FirstHatchling) is var kind && Enum.IsDefined(kind)
            ? kind
            : throw new InvalidDataException($"Symbol {egg.Value} is not a hatchling");

    public void Show(Fjordhelm_BonusGame_JackpotType kind, string loop)
    {
        Puppet = Content.Get<Puppet>(Bonus.Hatchling(kind));
        Active = true;
        Reset();
        Loop(loop);
    }
}
