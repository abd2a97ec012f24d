using Gallery.Basics;
using Slot.Machines.Orchardine;

namespace Gallery.Drawing;

/// <summary>A sheet that has real symbols to show its things with.</summary>
public abstract class DrawingSheet(string heading, string sentence) : Sheet(heading, sentence)
{
    protected override string[] Labels => ["common", "orchardine"];

    /// <summary>There and back for ever, at an easy pace.</summary>
    protected Duration Swing => RealSeconds(2).ThereAndBack().Forever();

    protected static Sprite Symbol(string name) => Content.Get<Sprite>(OrchardineArt.Symbols.Face(name));
}
