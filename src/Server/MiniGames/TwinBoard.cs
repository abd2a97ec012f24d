using Protocol.Twins;
using Server.Machines;

namespace Server.MiniGames;

/// <param name="Pair">The number of the pair that the card belongs to.</param>
/// <param name="Value">The prize in <see cref="Players.Player.Unit"/>, or the factor of a multiplier card.</param>
internal sealed record TwinCard(int Pair, string ItemId, int Value)
{
    public bool Multiplies() => ItemId is TwinItems.Double or TwinItems.Triple;
}

/// <summary>A board of Twin Match. The first pair found pays. If it is the pair of multipliers, the next card pays instead, multiplied.</summary>
/// <param name="Unit">The <see cref="Players.Player.Unit"/> when the game began. It is the unit of all prizes on the board.</param>
/// <param name="Turned">The positions of the cards that have been turned, in the order of the picks.</param>
internal sealed record TwinBoard(long Unit, TwinCard[] Cards, int[] Turned)
{
    public static TwinBoard Deal(long unit, IChance chance)
    {
        int jackpot = chance.Pick(Economy.TwinJackpots), multiplier = chance.Pick(Economy.TwinMultipliers);
        (string Id, int Value)[] kinds =
        [
            .. TwinItems.Coins.Zip(Economy.TwinCoins),
            (TwinItems.Jackpots[Array.IndexOf(Economy.TwinJackpots.Values, jackpot)], jackpot),
            (multiplier == 2 ? TwinItems.Double : TwinItems.Triple, multiplier),
        ];
        TwinCard[] cards = [.. kinds.SelectMany((kind, pair) => Enumerable.Repeat(new TwinCard(pair, kind.Id, kind.Value), 2))];
        for (int place = 0; place < cards.Length - 1; place++)
        {
            int other = place + chance.Below(cards.Length - place);
            (cards[place], cards[other]) = (cards[other], cards[place]);
        }
        return new(unit, cards, Turned: []);
    }

    public int[] FaceDown() => [.. Enumerable.Range(0, Cards.Length).Except(Turned)];

    public TwinBoard Turn(int position) => this with { Turned = [.. Turned, position] };

    /// <summary>Returns the prize in coins, or null if the game is not over.</summary>
    public long? Prize()
    {
        HashSet<int> seen = [];
        int? multiplier = null;
        foreach (var card in Turned.Select(position => Cards[position]))
        {
            if (multiplier is { } times)
                return Unit * card.Value * times;
            if (seen.Add(card.Pair))
                continue;
            if (!card.Multiplies())
                return Unit * card.Value;
            multiplier = card.Value;
        }
        return null;
    }
}
