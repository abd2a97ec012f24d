using Protocol.Models;
using Protocol.SlotGroup6;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Quetzora.Quetzora.AudioClip;
using static Slot.Machines.Quetzora.QuetzoraArt;

using PickResponse = Protocol.PlayBonusData<Protocol.SlotGroup6.QuetzoraTreasurePlayBonusResponse>;

namespace Slot.Machines.Quetzora;
/// <summary>The treasure game: the player opens up to three of eight totems. The server decides what a totem holds when it is picked.</summary>
public sealed class QuetzoraTreasureBonusPickController : Node
{
    private const int TotemCount = 8, MaxPicks = 3;
    private const float UnusedOpacity = 0.4f, PauseSeconds = 0.2f, CountSeconds = 1;

    private readonly Image[] pickMarkers = [.. Enumerable.Range(0, MaxPicks).Select(CreateMarker)];
    private readonly TextSprite addictivePrizeValue = new(Digits.Gold) { Y = -4, FontSize = 50, MaxWidth = 470 };
    private readonly JackpotShow show = new();
    private readonly PickGame picks;

    public QuetzoraTreasureBonusPickController()
    {
        Add(picks = new([.. Totems.Select(totem => totem.Button)]) { PicksAtRandom = false });
        Children =
        [
            new Image(Popups.Treasure) { Position = At(960, 140) },
            show.Backdrop,
            .. Totems,
            new Image(Altar.Total) { Position = At(830, 886), Children = [addictivePrizeValue] },
            .. pickMarkers,
            show,
        ];
        foreach (var totem in Totems)
            totem.JackpotFound.Listen(this, found => Celebrate(totem, found));
    }

    public QuetzoraTotemItem[] Totems { get; } = [.. Enumerable.Range(0, TotemCount).Select(CreateTotem)];

    /// <summary>The coins won so far in this treasure game, as the server counts them.</summary>
    public LargeNumber AddictivePrizeLargeNumber { get; private set; }

    /// <summary>Whether one of the open totems held a jackpot. A jackpot also pays the prize pool.</summary>
    public bool HasJackpot => Array.Exists(Totems, totem => totem.HasJackpot);

    /// <summary>Prepares the totems before the game is visible. For each pick made on an earlier visit, one totem is open, from the left.</summary>
    public void SetUp(QuetzoraTreasurePlayBonusResponse data)
    {
        show.End();
        Array.ForEach(Totems, totem => totem.ResetVisualState());
        foreach (var (totem, value) in Totems.Zip(data.TreasureBonusValue))
            totem.ShowOpen(value);
        addictivePrizeValue.SetAmount(AddictivePrizeLargeNumber = new(data.TreasureBonusPrize));
        foreach (var (pick, marker) in pickMarkers.Index())
        {
            marker.Active = pick < data.TreasureTotalPick;
            marker.Opacity = pick < data.TreasurePickCurrent ? 1 : UnusedOpacity;
        }
    }

    /// <summary>Lets the player pick until no picks are left. Ends when the last prize has been added to the total.</summary>
    /// <param name="request">Sends the request for a pick. If it returns null, the pick does not count.</param>
    /// <returns>The rank of the total prize, which decides its celebration.</returns>
    public async Flow<WinType> OpenPickController(Func<Flow<PickResponse?>> request)
    {
        var rank = WinType.NONE;
        foreach (var totem in Totems)
            await totem.VisualizeTotemAsync();
        await GameSeconds(PauseSeconds);
        foreach (var totem in Totems.Where(totem => !totem.IsOpen))
            Run(totem.ScaleUpAndDownAsync());
        await GameSeconds(PauseSeconds);
        UiSound.Play(TREASURE_BONUS_GAME_APPEAR);
        await picks.Play(ClaimTotemReward, alreadyOpen: Enumerable.Range(0, Totems.Length).Where(index => Totems[index].IsOpen));
        return rank;

        async Flow<PickResult> ClaimTotemReward(int index)
        {
            var totem = Totems[index];
            totem.Tremble();
            if (await request() is not { MachineData: { TreasureBonusValue: [.., var newest] } data } response)
            {
                totem.CalmDown();
                return PickResult.Refused;
            }
            rank = response.WinType;
            await totem.Burst(newest);
            await Count(data);
            return data.TreasurePickCurrent >= data.TreasureTotalPick ? PickResult.Last : PickResult.Continue;
        }
    }

    private static Image CreateMarker(int pick) => new(Altar.Marker) { Position = At(1160 + 84 * pick, 886) };

    private static QuetzoraTotemItem CreateTotem(int index) =>
        new(index) { Position = At(190 + 220 * index, 575 + 14 * MathF.Abs(index - (TotemCount - 1) / 2f)) };

    private void Celebrate(QuetzoraTotemItem winner, TreasureBonusValue jackpot)
    {
        show.Celebrate(winner, jackpot.Name, new(jackpot.Value));
        foreach (var totem in Totems.Where(totem => !totem.IsOpen))
            Run(totem.Rejoice());
    }

    private Flow Count(QuetzoraTreasurePlayBonusResponse data)
    {
        var before = AddictivePrizeLargeNumber;
        AddictivePrizeLargeNumber = new(data.TreasureBonusPrize);
        pickMarkers.ElementAtOrDefault(data.TreasurePickCurrent - 1)?.Opacity = 1;
        return addictivePrizeValue.Count(before, AddictivePrizeLargeNumber, GameSeconds(CountSeconds), default, Ease.Linear);
    }
}
