using Protocol.Models;
using Slot.Kit;

namespace Slot.Tests.Machines;

public abstract class Group1Test<TController, TModel>(string gameId) : PlayedMachineTest<TController>(gameId)
    where TController : Group1Controller<TModel> where TModel : Group1Model
{
    protected static BonusMeter Meter => Machine.Board.Wins.Meter;

    protected override LargeNumber AssertIdle()
    {
        var balance = base.AssertIdle();
        Assert.False(Machine.IsFreeSpin || Machine.IsBonusGame);
        for (Node? node = Machine.Board; node != null; node = node.Parent)
            Assert.True(node is { Active: true, Opacity: > 0 }, $"{node} is hidden, and so are the reels");
        return balance;
    }
}
