using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>The compiler allows both of these, and either would end the process.</summary>
public sealed class AsyncRuleTests
{
    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    [Fact]
    public void NothingIsAsyncVoidAndNoTaskAwaitsAFlow() =>
        Assert.Empty(Offenders([.. typeof(Gate).Assembly.GetTypes(), .. typeof(Launch).Assembly.GetTypes(), .. typeof(Playtest).Assembly.GetTypes()]));

    [Fact]
    public void TheRuleSeesBothMistakes() =>
        Assert.Equal(["Mistakes.Fire", "Mistakes.Mix", "Mistakes.Pause"], Offenders([typeof(Mistakes)]).Order());

    /// <summary>What a method awaits shows in the fields of its state machine. Lambdas and local functions are methods, too.</summary>
    private static IEnumerable<string> Offenders(Type[] types) =>
        from method in types.SelectMany(type => type.GetMethods(Declared))
        let machine = method.GetCustomAttribute<AsyncStateMachineAttribute>()?.StateMachineType
        where machine != null && !method.ReturnType.IsAssignableTo(typeof(Flow))
        where method.ReturnType == typeof(void) || machine.GetFields(Declared).Any(field => field.FieldType.IsAssignableTo(typeof(IFlowAwaiter)))
        select $"{method.DeclaringType!.Name}.{method.Name}";

    private static class Mistakes
    {
        public static async void Fire() => await Task.Yield();

        public static async Task<int> Mix(Flow<int> flow) => await flow;

        public static async Task Pause() => await Stage.Current.NextFrame;

        public static async Flow<T> Fine<T>(Task<T> task) => await Stage.Current.Answer(task);
    }
}
