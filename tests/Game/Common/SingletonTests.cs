/*
 * Checks how services with one instance per stage are found, created, replaced and destroyed. Bank
 * has to be placed by hand, while Invoker creates itself on first access and outlives its scene.
 * Lookups go through static members but answer for the current stage, so the tests vary the order
 * in which stages, scenes and services come and go.
 */
namespace Slot.Tests.Common;

public sealed class SingletonTests : StageTest
{
    [Fact]
    public void ServiceCreatedLater_IsFoundByEarlierOne()
    {
        var user = new BankUser();
        var bank = new Bank();
        // The user comes first in the list and looks for the bank as it is created, so the bank
        // must be known before that.
        var stage = new Stage { With = [user, bank] };
        Assert.Same(bank, user.Found);
        stage.Destroy();
        Assert.False(Bank.IsSingletonAlive);
    }

    [Fact]
    public void NewStage_DoesNotSeeServicesOfOtherStage()
    {
        Show(new Bank());
        Assert.True(Bank.IsSingletonAlive);
        _ = new Stage();
        Assert.Null(Bank.I);
    }

    [Fact]
    public void DuplicateService_DestroysItselfAndItsNode()
    {
        var first = Show(new Bank());
        Assert.False(Show(new Bank()).Exists);
        // A duplicate takes the node that carries it along, not only itself.
        Assert.False(Show(new Node { With = [new Bank()] }).Exists);
        Assert.Same(first, Bank.Instance);
        Assert.Equal(2, Headless.LoggedLines.Count(line => line.Text == $"Duplicate singleton type of {typeof(Bank).FullName}"));
    }

    [Fact]
    public void ServiceOfNextScene_ReplacesDestroyedOne()
    {
        Show(new Node { With = [new Bank()] }).Destroy();
        Assert.Null(Bank.I);
        var next = Show(new Node { With = [new Bank()] });
        Assert.Same(next.With[0], Bank.I);
        Assert.Empty(Headless.LoggedLines);
    }

    [Fact]
    public void LazyService_IsCreatedOnceOnFirstAccess()
    {
        // Stopping calls must not create the service, or the next check would fail.
        Invoker.StopAllInvoke();
        Assert.False(Invoker.IsSingletonAlive);
        Assert.Same(Invoker.I, Invoker.I);
        Assert.Equal("[Invoker]", Assert.Single(Stage.Children).Name);
    }

    [Fact]
    public void PersistentService_SurvivesSceneDestruction()
    {
        var placed = new Invoker();
        // The service sits two levels below the destroyed node and must still be the one in use
        // afterwards.
        Show(new Node { Children = [new Node { With = [placed] }] }).Destroy();
        Assert.Same(placed, Invoker.I);
        Assert.True(placed.IsLive);
    }

    private sealed class Bank : SingletonBehaviour<Bank>;

    private sealed class BankUser : Behaviour
    {
        public Bank? Found { get; private set; }

        protected override void OnCreated() => Found = Bank.I;
    }
}
