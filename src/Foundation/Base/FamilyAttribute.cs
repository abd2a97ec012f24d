namespace Foundation;

/// <summary>
/// This member is written once and stands for a family. The first word is its own; for each further word the compiler adds a
/// copy in which names that end with the first word end with that one. Words of capitals also exchange their single letters:
/// <c>[Family("XY YZ")] GetXY(v) => new(v.X, v.Y)</c> brings <c>GetYZ(v) => new(v.Y, v.Z)</c>. The class must be partial.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class FamilyAttribute(string words) : Attribute
{
    public string Words => words;
}
