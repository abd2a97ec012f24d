using System.Reflection;

namespace Art;

/// <summary>Each public static method of a class with this mark is a verb of the picture language, by its name in small letters.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class VerbsAttribute : Attribute;

internal static class Verbs
{
    private static readonly Dictionary<string, Action<Step>> All = typeof(Verbs).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(VerbsAttribute)))
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static))
        .ToDictionary(method => method.Name.ToLowerInvariant(), method => method.CreateDelegate<Action<Step>>());

    public static string Names => string.Join(' ', All.Keys.Order());

    public static bool Knows(string verb) => All.ContainsKey(verb);

    public static void Run(Step step) => All[step.Line.First](step);
}
