using Protocol.SlotGroup9;
using static Slot.Machines.Fjordhelm.FjordhelmArt;

namespace Slot.Machines.Fjordhelm;

public enum Fjordhelm_BonusGame_JackpotType { Mini, Minor, Major, Maxi, Mega }

/// <summary>A young dragon of any kind. It moves in real time.</summary>
public sealed class Hatchling : Skeleton
{
    public const float FullSize = 480;

    /// <summary>Where the one that wins the jackpot flies to.</summary>
    public static readonly Vector2 Spotlight = new(0, 180);

    public Hatchling(float size)
    {
        Size = new(size);
        Clock = Stage.RealTime;
    }

    /// <summary>Fails for a value that is no hatchling, and the framework then reloads or leaves the machine.</summary>
    public static Fjordhelm_BonusGame_JackpotType KindOf(BonusSymbol egg) =>
        (Fjordhelm_BonusGame_JackpotType)(egg.Value - SlotConstants.FirstHatchling) is var kind && Enum.IsDefined(kind)
            ? kind
            : throw new InvalidDataException($"Symbol {egg.Value} is no hatchling");

    public void Show(Fjordhelm_BonusGame_JackpotType kind, string loop)
    {
        Puppet = Content.Get<Puppet>(Bonus.Hatchling(kind));
        Active = true;
        Reset();
        Loop(loop);
    }
}
