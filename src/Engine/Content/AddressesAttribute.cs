using System.Reflection;

namespace Engine;

/// <summary>
/// Marks a class whose string constants, and those of the classes in it, are addresses in the bundle of this label; or a
/// single constant. A test makes sure that each of them has been made.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class AddressesAttribute(string label) : Attribute
{
    public string Label => label;

    /// <summary>All that the code of an assembly asks for.</summary>
    public static IEnumerable<(string Label, string Address)> In(Assembly assembly) =>
        from type in assembly.GetTypes()
        from constant in FieldsOf(type)
        let label = LabelOf(constant)
        where label != null
        select (label, AddressIn(constant));

    /// <summary>The string constants of this very class, without the empty ones.</summary>
    public static IEnumerable<string> ConstantsOf(Type type) => FieldsOf(type).Select(AddressIn);

    /// <summary>The constants among them that have a label of their own.</summary>
    public static IEnumerable<string> SetApartIn(Type type) =>
        FieldsOf(type).Where(constant => constant.IsDefined(typeof(AddressesAttribute))).Select(AddressIn);

    private static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static)
            .Where(constant => constant.IsLiteral && constant.GetRawConstantValue() is string and not "");

    private static string AddressIn(FieldInfo constant) => (string)constant.GetRawConstantValue()!;

    /// <summary>The nearest mark counts: its own, or that of a class around it.</summary>
    private static string? LabelOf(MemberInfo? member) =>
        member == null ? null : member.GetCustomAttribute<AddressesAttribute>()?.Label ?? LabelOf(member.DeclaringType);
}
