using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a class whose string constants, and those of the classes in it, are addresses in the bundle of this label. A
/// test makes sure that each of them has been made.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AddressesAttribute(string label) : Attribute
{
    public string Label => label;

    /// <summary>All that the code of an assembly asks for.</summary>
    public static IEnumerable<(string Label, string Address)> In(Assembly assembly) =>
        from type in assembly.GetTypes()
        let label = LabelOf(type)
        where label != null
        from address in ConstantsOf(type)
        select (label, address);

    /// <summary>The string constants of this very class, without the empty ones.</summary>
    public static IEnumerable<string> ConstantsOf(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static)
            .Where(constant => constant.IsLiteral)
            .Select(constant => constant.GetRawConstantValue())
            .OfType<string>()
            .Where(address => address != "");

    /// <summary>The nearest mark counts: the class's own, or that of a class around it.</summary>
    private static string? LabelOf(Type? type) =>
        type == null ? null : type.GetCustomAttribute<AddressesAttribute>()?.Label ?? LabelOf(type.DeclaringType);
}
