using Protocol.SlotGroup3;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Dustridge.DustridgeArt;

namespace Slot.Machines.Dustridge;

/// <summary>The rack beside the reels. It shows which wheels the bet lights, and its button opens the selector.</summary>
public sealed class Dustridge_ActiveWheel : Popup
{
    /// <summary>From the rack's middle.</summary>
    private static readonly Vector2[] Pegs = [new(-114, 146), new(114, 146), new(0, 34), new(-114, -78), new(114, -78)];

    private readonly Button showPickScatterButton = new();
    private readonly WheelSprite[] wheels = [.. FeatureConstants.CoinKinds.Zip(Pegs, static (kind, peg) => new WheelSprite(kind) { Position = peg })];

    public Dustridge_ActiveWheel()
    {
        Order = BoardOrder.CellGround - UIManager.OrderAbove(EUILayer.Menu); // the wheels of the coins swell over it
        var button = new ImageButton(new(Content.Get<Sprite>(Boost.Button)), showPickScatterButton) { Y = -214 };
        Contents = [new BetweenBars { Children = [new Image(Boost.Rack) { Position = new(-731, -36), Children = [.. wheels, button] }] }];
    }

    public int LitWheels => wheels.Count(static wheel => wheel.IsLit);

    public override void Initialize(PopupController controller)
    {
        var machine = GameModeManager.Instance.CurGameModeController!;
        showPickScatterButton.Clicked.Listen(this, () => controller.Push<Dustridge_PickScattersPopup>());
        machine.CurBetElementIndex.OnValueChanged.Listen(this, SetActiveWheel);
        machine.GameModeState.OnValueChanged.Listen(this, OnGameModeStateChanged);
        OnGameModeStateChanged(machine.GameModeState);
        SetActiveWheel(machine.CurBetElementIndex);
    }

    private void OnGameModeStateChanged(EGameModeState state) => showPickScatterButton.Interactable = state == EGameModeState.ReadyToSpin;

    private void SetActiveWheel(int betIndex)
    {
        foreach (var (index, wheel) in wheels.Index())
            wheel.IsLit = index <= betIndex;
    }
}

/// <summary>A wheel that a bet lights.</summary>
public sealed class WheelSprite(string kind) : Image(Boost.Dark(kind))
{
    private readonly Sprite lit = Content.Get<Sprite>(Boost.Wheel(kind)), dark = Content.Get<Sprite>(Boost.Dark(kind));

    public bool IsLit
    {
        get => Sprite == lit;
        set => Sprite = value ? lit : dark;
    }
}
