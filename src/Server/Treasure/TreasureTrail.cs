using System.Text.Json.Serialization;
using Server.Features;
using Server.Http;
using static Protocol.Treasure.TreasureLimits;

namespace Server.Treasure;

/// <summary>How far a player has come from the chests to the wheel, and from the wheel to the Super Spin.</summary>
internal sealed record TreasureTrail
{
    private static readonly JsonTable<TreasureTrail> Table = new("treasure_trails");

    public int MegaChests { get; init => field = Math.Min(value, MegaChestsToWheel); }

    /// <summary>Stays full until the Super Spin has been paid, so that an open one can always be reached.</summary>
    public int Wheels { get; init => field = Math.Min(value, WheelsToSuperSpin); }

    /// <summary>The unit with which the wheel was last shown. It pays in that, whatever levels are gained before the spin.</summary>
    public long? WheelUnit { get; init; }

    public SuperSpinGame? OpenGame { get; init; }

    [JsonIgnore] public bool HasWheel => MegaChests == MegaChestsToWheel;

    [JsonIgnore] public bool HasSuperSpin => Wheels == WheelsToSuperSpin;

    public static TreasureTrail Of(PlayerCall call) => Table.Load(call) ?? new();

    public TreasureTrail Save(PlayerCall call)
    {
        Table.Save(call, this);
        return this;
    }
}
