using Protocol.SlotGroup9;
using Slot.Kit;
using Slot.Machines.Fjordhelm;
using static Slot.Machines.Fjordhelm.FjordhelmSoundDefine.AudioClip;

namespace Slot.Tests.Machines.Fjordhelm;

public sealed class LineSoundTests() : PlayedMachineTest<FjordhelmController>(FjordhelmScope.GameId)
{
    private const int Wild = 1, Dragon = 5, Rune = 10;

    [Theory]
    [InlineData(PAY_LINE_NORMAL, Rune)]
    [InlineData(PAY_LINE_DRAGON, Dragon)]
    [InlineData(PAY_LINE_WILD, Wild, Dragon)]
    public void QuickStop_PlaysSoundOfHighestWinningSymbol(string sound, params int[] winners)
    {
        Enter();
        Spin(step => step is { Outcome.FeaturesStarted: 0, Rank: WinType.NONE } && WinnersOf(step).SetEquals(winners));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Machine.StopSpin();
        WaitUntilIdle();
        Assert.Equal([sound], new[] { PAY_LINE_NORMAL, PAY_LINE_DRAGON, PAY_LINE_WILD }.Where(IsHeard));
        AssertIdle();
    }

    private static HashSet<int> WinnersOf(Trial step)
    {
        var spin = step.Data<SlotGroup9_MachineDataSpin>().SpinResult;
        int[] cells = [.. spin.ViewReels.SelectMany(row => row)];
        return [.. spin.WinLines.ToLineWins().SelectMany(line => line.Positions).Select(position => cells[position])];
    }

    private bool IsHeard(string address) => Stage.Mixer.Voices.Any(voice => voice.IsPlaying && voice.Clip == Content.Get<SoundClip>(address));
}
