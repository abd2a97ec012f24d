using System.Text.Json.Serialization;
using static Protocol.SlotGroup2.Sandreign_Constants;

namespace Protocol.Models;

/// <summary>A machine with lines, respins that go on until one wins, and a hold-and-spin game, the tomb, which players can also buy.</summary>
public sealed record SandreignModel : MachineModel
{
    /// <summary>The name of the strips for respins, and the key in <see cref="Figures.Parts"/> for what respins pay.</summary>
    public const string Respins = "respins";

    public required int DiscsNeeded { get; init; }

    /// <summary>What each disc can add to the multiplier of the respins.</summary>
    public required Odds Discs { get; init; }

    public required HoldAndSpinRule Tomb { get; init; }

    /// <summary>How many coins are on the board when the hold-and-spin game, the tomb, starts.</summary>
    public required int FirstCoins { get; init; }

    /// <summary>The number of other cells whose values a doubler, a power symbol of the hold-and-spin game, doubles.</summary>
    public required int Doubled { get; init; }

    /// <summary>The price, in bets, of a spin that certainly starts the hold-and-spin game, the tomb.</summary>
    public required int Price { get; init; }

    /// <summary>The reels on which keys can land in paid spins. The hold-and-spin game starts if each of them shows a key.</summary>
    [JsonIgnore] public int[] KeyReels => [.. Enumerable.Range(0, Reels).Where(reel => Strips[PaidStrips][reel].Contains(SpecialSymbolID))];

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors().Concat(Tomb.FindErrors(Symbols)))
            yield return error;

        if (!Discs.IsValid)
            yield return "the discs need as many weights as values, all above 0";
        if (Price < 1 || Jackpots is not [{ Name: GRAND }])
            yield return $"the tomb needs a price, and {GRAND} must be the only jackpot";
        if (FirstCoins < Doubled || FirstCoins >= Tomb.Board.Positions || Doubled < 1)
            yield return "'doubled' must be above 0, and 'firstCoins' must be at least as high, but leave a free cell in the tomb";
        if (Unit != 10)
            yield return "'unit' must be 10, as the values in the tomb are sent with one decimal";
        if (!Strips.TryGetValue(Respins, out var strips))
            yield return $"the strips '{Respins}' are missing";
        else if (strips.Any(strip => strip.Contains(SpecialSymbolID) || strip.Contains(MultiplierSymbolID)))
            yield return $"the strips '{Respins}' must not contain keys or discs";
    }
}
