using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Slot.Tests;

/// <summary>
/// Checks for mistakes that the compiler allows: async void methods, tasks that await a flow, and flows that are neither awaited, run nor kept. The
/// first two can end the process.
/// </summary>
public sealed class AsyncRuleTests
{
    /// <summary>The length of a call instruction in bytes: the opcode, and the token of the method.</summary>
    private const int CallLength = 5;

    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    private static readonly short Pop = OpCodes.Pop.Value;

    private static readonly Type[] AllTypes =
        [.. typeof(Gate).Assembly.GetTypes(), .. typeof(Launch).Assembly.GetTypes(), .. typeof(Playtest).Assembly.GetTypes()];

    [Fact]
    public void GameCode_HasNoAsyncVoidOrFlowAwaitedInTask() => Assert.Empty(UnsafeAsyncMethods(AllTypes));

    [Fact]
    public void GameCode_DiscardsNoFlow() => Assert.Empty(MethodsDiscardingFlow(AllTypes));

    [Fact]
    public void AsyncVoidOrFlowAwaitedInTask_IsDetected() =>
        Assert.Equal(
            [$"{typeof(Examples)}.AsyncVoid", $"{typeof(Examples)}.GenericTaskAwaitingFlow", $"{typeof(Examples)}.TaskAwaitingFlow"],
            UnsafeAsyncMethods([typeof(Examples)]).Order());

    [Fact]
    public void DiscardedFlow_IsDetected() =>
        Assert.Equal(
            [$"{typeof(Examples)}.DiscardFlow", $"{typeof(Examples)}.DiscardFlowIfNotNull"], MethodsDiscardingFlow([typeof(Examples)]).Order());

    /// <summary>Returns the async void methods, and the methods that await a flow but return a task.</summary>
    private static IEnumerable<string> UnsafeAsyncMethods(Type[] types) =>
        from method in types.SelectMany(type => type.GetMethods(Declared))
        let machine = method.GetCustomAttribute<AsyncStateMachineAttribute>()?.StateMachineType
        where machine != null && !method.ReturnType.IsAssignableTo(typeof(Flow))
        where method.ReturnType == typeof(void) || machine.GetFields(Declared).Any(field => field.FieldType.IsAssignableTo(typeof(IFlowAwaiter)))
        select $"{method.DeclaringType}.{method.Name}";

    /// <summary>Returns the methods that call a flow and discard it, which the compiler warns of only inside another flow.</summary>
    private static IEnumerable<string> MethodsDiscardingFlow(Type[] types) =>
        from type in types
        from method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
        let code = method.GetMethodBody()?.GetILAsByteArray() ?? []
        where Enumerable.Range(0, Math.Max(0, code.Length - CallLength)).Any(at => IsCall(code[at]) && code[at + CallLength] == Pop && CallsFlow(method, code, at))
        select $"{type}.{method.Name}";

    private static bool IsCall(byte code) => code == OpCodes.Call.Value || code == OpCodes.Callvirt.Value;

    /// <summary>Whether the bytes at this offset call a method that returns a flow. False if they only look like a call.</summary>
    private static bool CallsFlow(MethodBase caller, byte[] code, int at)
    {
        try
        {
            Type[]? ofType = caller.DeclaringType!.IsGenericType ? caller.DeclaringType.GetGenericArguments() : null;
            Type[]? ofMethod = caller.IsGenericMethod ? caller.GetGenericArguments() : null;
            return caller.Module.ResolveMethod(BitConverter.ToInt32(code, at + 1), ofType, ofMethod) is MethodInfo called
                && called.ReturnType.IsAssignableTo(typeof(Flow));
        }
        catch (Exception error) when (error is ArgumentException or BadImageFormatException)
        {
            return false;
        }
    }

    private static class Examples
    {
        public static async void AsyncVoid() => await Task.Yield();

        public static async Task<int> GenericTaskAwaitingFlow(Flow<int> flow) => await flow;

        public static async Task TaskAwaitingFlow() => await Stage.Current.NextFrame;

        public static void DiscardFlow(Node node) => node.ScaleTo(2, Stage.Current.RealSeconds(1));

        public static void DiscardFlowIfNotNull(Node? node) => node?.ScaleTo(2, Stage.Current.RealSeconds(1));

        public static Flow ReturnFlow(Node node) => node.ScaleTo(2, Stage.Current.RealSeconds(1));

        public static async Flow<T> AwaitTaskInFlow<T>(Task<T> task) => await Stage.Current.WaitForTask(task);
    }
}
