using System.Runtime.CompilerServices;

namespace Tests;

internal static class Memory
{
    /// <summary>As the program does at its start. Here many games run side by side.</summary>
    [ModuleInitializer]
    public static void LimitSlack() => ProcessMemory.LimitSlack();
}
