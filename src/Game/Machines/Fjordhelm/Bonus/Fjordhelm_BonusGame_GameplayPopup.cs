using Protocol.Models;
using Protocol.SlotGroup9;
using Slot.Kit;
using Slot.Reels;
using static Slot.Machines.Fjordhelm.FjordhelmArt;
using static Slot.Machines.Fjordhelm.FjordhelmSoundDefine.AudioClip;

using PickResponse = Protocol.PlayBonusData<Protocol.SlotGroup9.Fjordhelm_MachinePlayBonusGameData>;

namespace Slot.Machines.Fjordhelm;
/// <summary>The bonus game: a cave where the player opens eggs until three hatchlings are of one kind, and wins the jackpot of that kind.</summary>
public sealed class Fjordhelm_BonusGame_GameplayPopup : Popup
{
    private const int Columns = 7;
    private const float SecondsAfterResponse = 1, ShakeSeconds = 0.7f, RowHeight = 176;

    private readonly Performer mother = new(Bonus.Mother) { Position = new(780, -60) };
    private readonly Breakout breakout = new();
    private readonly Node nests;
    private readonly PickGame picks;

    public Fjordhelm_BonusGame_GameplayPopup()
    {
        EntryMode = EntryMode.FADE;
        ExitMode = EntryMode.FADE;
        Order = BelowBars;
        Add(picks = new([.. Eggs.Select(egg => egg.Button)])
        {
            FirstAutoSeconds = TimeConstants.TIME_AUTO_PICK_BONUS_FIRST,
            NextAutoSeconds = TimeConstants.TIME_AUTO_PICK_BONUS_CONTINUE,
            WaitsLongUntilAutoPick = true,
        });
        var ledges = Enumerable.Range(0, Eggs.Length / Columns).Select(row => new Image(Bonus.Ledge) { Position = new(70, 168 - RowHeight * row) });
        var perch = new Image(Bonus.Perch) { Position = new(mother.X, -530) };
        nests = new() { Children = [perch, mother, .. ledges, .. Eggs, .. Meters, new Image(Bonus.Title) { Position = new(70, 394) }] };
        Contents = [new Backdrop(Content.Get<Sprite>(Scenery.Cave)), new BetweenBars { Children = [nests] }, breakout];
    }

    /// <summary>The eggs. Their indices are the positions that the server uses.</summary>
    public Fjordhelm_BonusGame_BonusItem[] Eggs { get; } = [.. Enumerable.Range(0, FjordhelmModel.Eggs).Select(CreateEgg)];

    /// <summary>The jackpots with their counters, from the smallest to the largest.</summary>
    public Fjordhelm_BonusGame_JackpotItem[] Meters { get; } = [.. Enum.GetValues<Fjordhelm_BonusGame_JackpotType>().Select(CreateMeter)];

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, ResetBonus);

    /// <summary>Shows the prizes, and the eggs that are already open if the game is resumed. Call it right after the popup is opened.</summary>
    public void SetupBonus(Fjordhelm_MachineStartBonusGameData start)
    {
        UiSound.Play(MINIGAME_OPEN_POPUP);
        var prizes = start.JackpotAmount;
        foreach (var (meter, prize) in Meters.Zip([prizes.Mini, prizes.Minor, prizes.Major, prizes.Maxi, prizes.Mega]))
            meter.SetPrize(prize);
        foreach (var egg in start.BonusSymbols)
            Eggs[egg.Position].SetItem(Hatchling.KindOf(egg));
        UpdateJackpotItem(start.BonusSymbols);
    }

    /// <summary>Lets the player open eggs until a jackpot is won, and then closes the popup. Returns the jackpot.</summary>
    /// <param name="request">Requests the content of the egg at a position from the server. If it returns null, the player can pick again.</param>
    public async Flow<(Fjordhelm_BonusGame_JackpotType Kind, LargeNumber TotalWin, WinType Rank)> Play(Func<int, Flow<PickResponse?>> request)
    {
        PickResponse? response = null;
        Fjordhelm_BonusGame_BonusItem picked = null!;
        await picks.Play(PlayBonusGameAsync, alreadyOpen: Enumerable.Range(0, Eggs.Length).Where(position => Eggs[position].Kind != null));
        await BreakOut(picked);
        await GameModeManager.UntilUncovered(); // the jackpot's popup closes automatically, so the player has to see it open
        Hide(playAudio: true);
        return (picked.Kind!.Value, response!.MachineData!.WinAmount, response.WinType);

        async Flow<PickResult> PlayBonusGameAsync(int position)
        {
            picked = Eggs[position];
            using (Array.Exists(Meters, meter => meter.IsOneShort) ? UiSound.Hold(TENSION, loop: true) : null)
            {
                await picked.OnSelectAsync();
                response = await request(position);
            }
            if (response?.MachineData is not { } opened)
                return PickResult.Refused;
            await GameModeManager.UntilUncovered();
            UpdateJackpotItem(opened.BonusSymbols);
            UpdateBonusItem(opened.BonusSymbols);
            if (Meters[(int)picked.Kind!.Value].IsOneShort)
                mother.Perform("Roar");
            await RealSeconds(SecondsAfterResponse);
            return opened.IsCompleted ? PickResult.Last : PickResult.Continue;
        }
    }

    private static Fjordhelm_BonusGame_BonusItem CreateEgg(int position)
    {
        var (row, column) = Math.DivRem(position, Columns);
        return new() { Position = new(163 * column - 419, 250 - RowHeight * row) };
    }

    private static Fjordhelm_BonusGame_JackpotItem CreateMeter(Fjordhelm_BonusGame_JackpotType kind) =>
        new(kind) { Position = new(-738, 160 * (int)kind - 300) };

    private void ResetBonus()
    {
        breakout.Active = false;
        Array.ForEach(Eggs, static egg => egg.ResetItem());
    }

    private void UpdateJackpotItem(BonusSymbol[] open)
    {
        foreach (var (tier, meter) in Meters.Index())
            meter.SetStack(open.Count(egg => (int)Hatchling.KindOf(egg) == tier));
    }

    private void UpdateBonusItem(BonusSymbol[] open)
    {
        foreach (var egg in open.Where(egg => Eggs[egg.Position].Kind == null))
        {
            picks.MarkOpen(egg.Position);
            Run(Eggs[egg.Position].Hatch(Hatchling.KindOf(egg)));
        }
    }

    private async Flow BreakOut(Fjordhelm_BonusGame_BonusItem third)
    {
        foreach (var egg in Eggs.Where(egg => egg.Kind == third.Kind))
            egg.Cheer();
        third.LeaveNest();
        mother.Perform("Roar");
        await Flow.All(breakout.Play(third.Kind!.Value, third.WorldPosition), nests.ShakePosition(14, RealSeconds(ShakeSeconds), vibrato: 30));
    }
}
