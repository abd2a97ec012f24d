using Protocol.SlotGroup3;
using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

using PickResponse = Protocol.PlayBonusData<Protocol.SlotGroup3.Dustridge_MachineDataPlayBonusGame>;

namespace Slot.Machines.Dustridge;
/// <summary>The first part of the bonus game: a mine shaft, where the player blasts stones until no picks are left.</summary>
public sealed class Dustridge_GoldenLockBonusPick : LockPlace
{
    private const int Columns = 3, Stones = 9;
    private const float SecondsBeforeMove = 0.2f, LookSeconds = 1, FlightSeconds = 1, SecondsBeforeLanding = 0.8f, FlownScale = 0.6f, Arc = 160;

    private readonly TextSprite amountPickText = new(Digits.Count) { X = 100, FontSize = 80, MaxWidth = 110 };
    private readonly PickGame picks;
    private readonly Node flights = new();
    private int amountLockPick;

    public Dustridge_GoldenLockBonusPick() : base(Mine.Shaft)
    {
        Add(picks = new([.. PickSymbols.Select(static stone => stone.Button)]));
        Things =
        [
            new Image(Mine.Scaffold) { Position = new(-300, 20) },
            new Image(Mine.Picks) { Position = new(-300, 390), Children = [amountPickText] },
            .. Counters,
            .. PickSymbols,
            flights,
        ];
    }

    public PickSymbol[] PickSymbols { get; } = [.. Enumerable.Range(0, Stones).Select(CreateStone)];

    /// <summary>The counters of the picked stones, one for each kind, in the server's order.</summary>
    public StoneCounter[] Counters { get; } =
        [.. FeatureConstants.StoneKinds.Select((kind, row) => new StoneCounter(kind) { Position = new(660, 280 - 240 * row) })];

    /// <summary>Sets up a new or resumed bonus game. Call it right after the popup is opened.</summary>
    /// <param name="picksLeft">How many stones the player may still pick.</param>
    /// <param name="made">
    /// The kinds of the stones that the player picked in an earlier visit. They count, but all nine stones are covered again.
    /// </param>
    public void SetData(int picksLeft, string[] made)
    {
        amountLockPick = picksLeft;
        ShowPicksLeft();
        Array.ForEach(PickSymbols, static stone => stone.Reset());
        foreach (var counter in Counters)
            counter.SetCount(made.Count(kind => kind == counter.Kind), isStart: true);
    }

    /// <summary>Lets the player pick until no picks are left. Returns the server's last response, which contains the total.</summary>
    /// <param name="request">Requests the kind of a picked stone from the server. If it returns null, the player can pick again.</param>
    public async Flow<PickResponse> Play(Func<Flow<PickResponse?>> request)
    {
        PickResponse? response = null;
        await picks.Play(OnPicked);
        return response!;

        async Flow<PickResult> OnPicked(int index)
        {
            amountLockPick--;
            UiSound.Play(PICK);
            Run(RealSeconds(SecondsBeforeMove).Then(static () => UiSound.Play(STONE_MOVE)));
            using (Meanwhile(PickSymbols[index].Tremble()))
                response = await request();
            if (response?.MachineData is not { } picked)
                return PickResult.Refused;
            ShowPicksLeft();
            string[] kinds = [.. picked.FeatureStates[0].WheelValuesData.Select(static stone => stone.name)];
            await Reveal(PickSymbols[index], kinds[^1], kinds.Count(kind => kind == kinds[^1]));
            return picked.TotalBonusAmount == "" ? PickResult.Continue : PickResult.Last;
        }
    }

    private static PickSymbol CreateStone(int index) => new() { Position = new(-630 + 330 * (index % Columns), 190 - 210 * (index / Columns)) };

    private void ShowPicksLeft() => amountPickText.SetAmount(amountLockPick);

    /// <summary>Opens a stone, and lets its content fly to the counter of its kind. Does nothing if the kind is unknown.</summary>
    private async Flow Reveal(PickSymbol stone, string kind, int count)
    {
        if (Array.Find(Counters, counter => counter.Kind == kind) is not { } target)
            return;
        Run(stone.UpdateUI(kind));
        await RealSeconds(LookSeconds);

        var flyer = new Image(PickSymbol.OreOf(kind));
        flights.Add(flyer);
        flyer.WorldPosition = stone.WorldPosition;
        Run(RealSeconds(SecondsBeforeLanding).Then(static () => UiSound.Play(STONE_DISAPPEAR)));
        await Flow.All(
            flyer.FlyTo(target.Emblem.WorldPosition, RealSeconds(FlightSeconds), Ease.InOutSine, Arc),
            flyer.ScaleTo(FlownScale, RealSeconds(FlightSeconds)));
        flyer.Destroy();
        Run(target.Emblem.PunchScale(0.15f, RealSeconds(0.4f)));
        target.SetCount(count, isStart: false);
    }
}
