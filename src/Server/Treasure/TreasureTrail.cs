using System.Text.Json.Serialization;
using Server.Features;
using Server.Http;
using static Protocol.Treasure.TreasureLimits;

namespace Server.Treasure;

/// <summary>A player's progress from Mega chests to the lucky wheel, and from the wheel to the Super Spin.</summary>
internal sealed record TreasureTrail
{
    private static readonly JsonTable<TreasureTrail> Table = new("treasure_trails");

    /// <summary>How many prizes from Mega chests count towards lucky wheels. Those beyond the next wheel count for the one after it.</summary>
    public int MegaChests { get; init; }

    /// <summary>How many lucky wheels count towards Super Spins. A game uses them up only when it has paid, so that it can be continued.</summary>
    public int Wheels { get; init; }

    /// <summary>The <see cref="Players.Player.Unit"/> when the wheel was shown, or null before that. It is the unit of the wheel's prizes.</summary>
    public long? WheelUnit { get; init; }

    /// <summary>The Super Spin that has been started and is not over, or null.</summary>
    public SuperSpinGame? OpenGame { get; init; }

    [JsonIgnore] public bool HasWheel => MegaChests >= MegaChestsToWheel;

    [JsonIgnore] public bool HasSuperSpin => Wheels >= WheelsToSuperSpin;

    public static TreasureTrail Of(PlayerCall call) => Table.Load(call) ?? new();

    public TreasureTrail AfterWheel() => this with { MegaChests = MegaChests - MegaChestsToWheel, WheelUnit = null, Wheels = Wheels + 1 };

    public TreasureTrail AfterSuperSpin() => this with { Wheels = Wheels - WheelsToSuperSpin, OpenGame = null };

    public TreasureTrail Save(PlayerCall call)
    {
        Table.Save(call, this);
        return this;
    }
}
