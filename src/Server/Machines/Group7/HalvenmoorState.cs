using System.Text.Json.Serialization;
using Server.Machines.Rules;
using static Protocol.SlotGroup7.Halvenmoor_Constants;

namespace Server.Machines.Group7;

public sealed record HalvenmoorState : MachineState
{
    public FreeRun Run { get; init; } = FreeRun.None;

    /// <summary>The tower (the bonus game) that is due or being played, or null if there is none.</summary>
    public Tower? Tower { get; init; }

    /// <summary>Returns the next move. If the bonus game and free spins are both due, the bonus game comes first.</summary>
    public override Move Due() => Tower switch
    {
        { IsEntered: true } => Move.PlayBonus,
        not null => Move.StartBonus,
        null => Run.HasSpinsLeft ? Move.FreeSpin : Move.Spin,
    };
}

/// <param name="Climbing">The numbers of the coins that are still in play.</param>
/// <param name="Stayed">For each floor that has been played, how many coins have stayed on it.</param>
/// <param name="IsEntered">Whether <see cref="Move.StartBonus"/> has been played. Only then can the coins be flipped.</param>
public sealed record Tower(int[] Climbing, int[] Stayed, bool IsEntered = false)
{
    /// <summary>The floor on which the next flip is played, counted from 0.</summary>
    [JsonIgnore] public int Floor => Stayed.Length;

    [JsonIgnore] public bool IsOver => Climbing is [] || Floor == HALVENMOOR_MINI_MAX_FLOOR;

    public static Tower Of(int coins) => new([.. Enumerable.Range(0, coins)], Stayed: []);

    /// <summary>Returns the tower after a flip. Coins that show the called face stay on the floor, and the others climb to the next one.</summary>
    /// <param name="faces">The faces that the coins in play show, in the order of the coins.</param>
    public Tower After(int[] faces, int called)
    {
        int[] climbing = [.. Climbing.Where((_, index) => faces[index] != called)];
        return this with { Climbing = climbing, Stayed = [.. Stayed, Climbing.Length - climbing.Length] };
    }

    /// <summary>Returns how many coins have stayed on a floor. All coins that reach the roof stay there.</summary>
    public int CoinsOn(int floor) => floor == HALVENMOOR_MINI_MAX_FLOOR && IsOver ? Climbing.Length : Stayed.ElementAtOrDefault(floor);
}
