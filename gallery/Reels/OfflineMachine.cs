using Protocol.Models;
using Protocol.SlotGroup1;
using Server.Machines;
using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Reels;

/// <summary>Orchardine's board and scenery, with the server's rules but without a server. Spins are repeated until one suits the scene.</summary>
public sealed class OfflineMachine : Node
{
    private const long Bet = 50_000;

    private readonly Machine rules = new Casino().Machines.First(machine => machine.Model.Name == "Orchardine");
    private readonly SeededChance chance = new(7);
    private readonly OrchardineBackdrop backdrop = new();
    private MachineState state;

    public OfflineMachine()
    {
        state = rules.InitialState;
        Children = [backdrop, new Image(Cabinet.Sign) { Position = new(-776, -120) }, Board = new(Counter) { Y = -18 }, Counter];
    }

    public Orchardine_SlotMachineController Board { get; }

    public Orchardine_FreeSpinBoard Counter { get; } = new() { Position = new(790, 310) };

    /// <summary>The result of the latest <see cref="Draw"/> or <see cref="Spin"/>.</summary>
    public SpinResult Result { get; private set; } = new();

    public static bool IsQuiet(SpinResult spin) => spin is { WinLines: [], Features: [] };

    public static bool HasThreeCoins(SpinResult spin) => spin is { WinLines: [], Features.Length: 3, TotalFreeSpins: 0 };

    public static bool HasThreeLines(SpinResult spin) => spin is { WinLines: [{ Icons.Length: 5 }, _, _], Features: [] };

    public static bool HoldsTwoWilds(SpinResult spin) => spin is { WinLines: [], Features.Length: 3, RestoredIconsIndexes.Length: 2 };

    public void TurnTo(Daytime time)
    {
        backdrop.TurnTo(time);
        Board.TurnTo(time);
    }

    /// <summary>Builds the board in the state that the spins so far have led to, as a player would find it when opening the machine.</summary>
    public Flow Enter()
    {
        var start = (SlotGroup1_MachineDataStart)rules.DescribeEntry(state);
        Board.SetModel((Group1Model)rules.Model);
        Board.SetPayLines(start.PayLines);
        return Board.Init(Group1Reader.Config(start.LastSpinResult));
    }

    /// <summary>Plays the next spin without showing it, and repeats that until the result suits. A bonus game that is due is played first.</summary>
    public void Draw(Func<SpinResult, bool>? suits = null)
    {
        if (state.Due() == Move.PlayBonus)
            state = rules.Step(state, new(Move.PlayBonus, Bet), chance).State;
        Outcome outcome;
        do
        {
            outcome = rules.Step(state, new(state.Due(), Bet), chance);
            Result = ((SlotGroup1_MachineDataSpin)outcome.Describe()).SpinResult;
        }
        while (suits?.Invoke(Result) == false);
        state = outcome.State;
    }

    /// <summary>Finds a spin that suits, and shows it on the board, from the player's press until the reels are at rest.</summary>
    /// <param name="secondsBeforeResult">The seconds from the press until the board receives the result.</param>
    public async Flow Spin(Func<SpinResult, bool>? suits = null, float secondsBeforeResult = 1, bool isAuto = false)
    {
        Draw(suits);
        Board.StartSpin(isAuto, isFreeSpin: Result.TotalFreeSpins > 0 && Result.FreeSpins < Result.TotalFreeSpins);
        await GameSeconds(secondsBeforeResult);
        await Board.AssignSlotResult(Group1Reader.Result(Result, FeatureConstants.FEATURE_TARGET_TYPE_TRAIN_FEATURE));
    }
}
