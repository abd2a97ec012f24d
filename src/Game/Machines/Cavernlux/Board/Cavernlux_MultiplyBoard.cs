using Slot.Kit;
using Slot.Reels;
using static Protocol.SlotGroup16.Cavernlux_Constants;
using static Slot.Machines.Cavernlux.CavernluxArt;
using static Slot.Machines.Cavernlux.CavernluxSoundDefine.AudioClip;

namespace Slot.Machines.Cavernlux;

/// <summary>Shows the multipliers of a spin and its first four cascades on five stalactites. Free spins have five stalactites of their own.</summary>
public sealed class Cavernlux_MultiplyBoard : Node
{
    private const float NormalY = 394, TabletY = 406, WaveSeconds = 0.07f;

    private readonly CrossfadeImage vault = new(Cabinet.Vault(Place.Cave), Cabinet.Vault(Place.Geode)) { Y = 306 };
    private readonly Cavernlux_MultiplyItem[]
        normalItems = ItemsOf(Place.Cave, PaintedMultipliers), bonusItems = ItemsOf(Place.Geode, PaintedFreeMultipliers);

    private Flow? changeFx;

    public Cavernlux_MultiplyBoard()
    {
        Order = BoardOrder.Frame;
        Children = [vault, .. normalItems, .. bonusItems];
    }

    public ObservableValue<Place> Look { get; } = new(Place.Cave);

    /// <summary>How many stalactites are lit beyond the first.</summary>
    public ObservableValue<int> Cascades { get; } = new(0);

    /// <summary>The five stalactites of the current <see cref="Look"/>, from left to right.</summary>
    public IReadOnlyList<Cavernlux_MultiplyItem> Items => Look == Place.Geode ? bonusItems : normalItems;

    /// <summary>Shows the stalactites of paid or of free spins, and lights them up to a multiplier. The first one is always lit.</summary>
    public void ChangeState(bool isBonus, int multiply)
    {
        var look = isBonus ? Place.Geode : Place.Cave;
        if (look != Look)
        {
            Look.Value = look;
            vault.ShowSecond(isBonus);
            Restart(ref changeFx, BurstInTurn);
        }
        foreach (var hidden in isBonus ? normalItems : bonusItems)
        {
            hidden.ChangeState(active: false);
            hidden.Active = false;
        }
        foreach (var shown in Items)
            shown.Active = true;
        UpdateValue(Math.Max(multiply, Items[0].DisplayValue));
    }

    public void UpdateValue(int multiply)
    {
        foreach (var item in Items)
            item.ChangeState(active: multiply >= item.DisplayValue);
        Cascades.Value = Items.Skip(1).Count(item => item.IsLit);
    }

    protected override void OnLateUpdate() => Y = DeviceInfo.DeviceType == ScreenType.Tablet ? TabletY : NormalY;

    private static Cavernlux_MultiplyItem[] ItemsOf(Place place, int[] values) =>
        [.. values.Select((value, step) => new Cavernlux_MultiplyItem(place, step, value) { X = 180 * (step - 2) })];

    private async Flow BurstInTurn()
    {
        foreach (var item in Items)
            await GameSeconds(WaveSeconds).Then(item.Burst);
    }
}

/// <summary>A stalactite that shows a multiplier. It is lit when the cascades have reached that multiplier.</summary>
public sealed class Cavernlux_MultiplyItem : Node
{
    private const float BurstSeconds = 0.6f, DarkenSeconds = 0.5f;

    private static readonly string?[] Chimes = [null, MARK_1, MARK_2, MARK_3, MARK_4];

    private readonly Image lit;
    private readonly Flare flare;
    private readonly string? chime;
    private Flow? changing;

    /// <param name="step">Which multiplier the stalactite shows: 0 is that of a spin, and 1 to 4 are those of its cascades.</param>
    public Cavernlux_MultiplyItem(Place place, int step, int displayValue)
    {
        DisplayValue = displayValue;
        chime = Chimes[step];
        Children =
        [
            new Image(Cabinet.Mark(place, step, isLit: false)),
            flare = new() { Tint = Glow.OfMark(place, step) },
            lit = new(Cabinet.Mark(place, step, isLit: true)) { Opacity = 0 },
        ];
    }

    public int DisplayValue { get; }

    public bool IsLit { get; private set; }

    public void ChangeState(bool active)
    {
        if (active == IsLit)
            return;
        IsLit = active;
        Restart(ref changing, active ? LightUp : Darken);
    }

    public void Burst() => flare.Burst(toScale: 1.7f, BurstSeconds);

    private async Flow LightUp()
    {
        lit.Opacity = 1;
        if (DisplayValue == 1)
            return;
        Burst();
        if (chime != null)
            SoundManager.I?.PlayInCacheAudioClip(chime);
        await PunchScale(0.3f, GameSeconds(BurstSeconds), vibrato: 4);
    }

    private Flow Darken() => lit.FadeTo(0, GameSeconds(DarkenSeconds));
}
