using Protocol.SlotGroup6;
using Slot.Kit;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

public enum BingoNumberType { Normal, SpecialNumber, TreasureBonus, None }

/// <summary>How a tile looks.</summary>
public enum BingoMark { Number, Special, Treasure, Tick, TreasureTick, Back }

/// <summary>One tile of the card.</summary>
public sealed class BingoEntity : Node
{
    private readonly Image tile = new();
    private readonly TextSpriteRenderer bingoValueText = new(Digits.Card) { Y = -2, MaxWidth = 66 };

    public BingoEntity()
    {
        Children = [tile, bingoValueText];
        Reset();
    }

    public BingoNumberType BingoNumberType { get; private set; }

    public BingoMark Mark { get; private set; }

    public void SetNumber(int number) => bingoValueText.SetAmount(number, AmountFormat.Plain);

    public void Reset() => Become(BingoNumberType.None, BingoMark.Number);

    /// <summary>Makes it a special or a treasure tile. Any other name changes nothing.</summary>
    public void SetState(string name)
    {
        if (name == FeatureConstants.BINGO_SPECIAL_NUMBER)
            Become(BingoNumberType.SpecialNumber, BingoMark.Special);
        else if (name == FeatureConstants.BINGO_TREASURE_BONUS_NUMBER)
            Become(BingoNumberType.TreasureBonus, BingoMark.Treasure);
    }

    /// <summary>A ball has come to it.</summary>
    public void BingoTick() => Show(BingoNumberType switch
    {
        BingoNumberType.SpecialNumber => BingoMark.Special,
        BingoNumberType.TreasureBonus => BingoMark.TreasureTick,
        _ => BingoMark.Tick,
    });

    /// <summary>The tile narrows to nothing.</summary>
    public Flow TurnAway(float seconds) => ScaleTo(new Vector2(0, 1), GameSeconds(seconds), Ease.InSine);

    public Flow TurnBack(float seconds) => ScaleTo(new Vector2(1), GameSeconds(seconds), Ease.OutSine);

    public async Flow TurnOver(float seconds)
    {
        await TurnAway(seconds / 2);
        Show(BingoMark.Back);
        await TurnBack(seconds / 2);
    }

    private void Become(BingoNumberType type, BingoMark mark)
    {
        BingoNumberType = type;
        Show(mark);
    }

    private void Show(BingoMark mark)
    {
        Mark = mark;
        tile.Sprite = Content.Get<Sprite>(Bingo.Tile(mark));
        bingoValueText.Active = mark is BingoMark.Number or BingoMark.Treasure;
    }
}
