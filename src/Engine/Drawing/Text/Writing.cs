namespace Engine;

/// <summary>Something that shows a text, whether in letters or in sprites.</summary>
public interface IText
{
    string Text { get; set; }

    /// <summary>Sets a text that changes in every frame.</summary>
    void SetText(ReadOnlySpan<char> text) => Text = text.ToString();
}

public enum TextAlign { Left, Centre, Right }

/// <summary>
/// A text as a node. It is as large as its text, so that its <see cref="Node.Pivot"/> says which side stays in place. Told a
/// <see cref="Node.Size"/>, it aligns the text in there, and shrinks one that is too wide.
/// </summary>
public abstract class Writing : Graphic, IText
{
    private const int ShrinkSteps = 32;

    public abstract string Text { get; set; }

    public TextAlign Align { get; set; } = TextAlign.Centre;

    /// <summary>A wider text shrinks.</summary>
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    /// <summary>A higher text shrinks.</summary>
    public float MaxHeight { get; set; } = float.PositiveInfinity;

    /// <summary>What the text needs without shrinking.</summary>
    public abstract Vector2 PreferredSize { get; }

    protected override Vector2? NaturalSize => PreferredSize * ShrinkTo(new(MaxWidth, MaxHeight));

    /// <summary>What the text must fit into when it is drawn.</summary>
    private protected virtual Vector2 Room => new(MathF.Min(MaxWidth, Size.X), MaxHeight);

    public abstract void SetText(ReadOnlySpan<char> text);

    /// <summary>Where the text stands on the node's paper, and by how much it is shrunk.</summary>
    private protected (Vector2 Corner, float Shrink) Place() => PlaceAt(ShrinkTo(Room));

    /// <summary>For a text made of single pictures: every size has its own copies of them, so there are only so many.</summary>
    private protected (Vector2 Corner, float Shrink) PlaceInSteps() => PlaceAt(MathF.Floor(ShrinkTo(Room) * ShrinkSteps) / ShrinkSteps);

    private (Vector2 Corner, float Shrink) PlaceAt(float shrink) => ((Size - PreferredSize * shrink) * new Vector2((int)Align / 2f, 0.5f), shrink);

    private float ShrinkTo(Vector2 room)
    {
        var wanted = PreferredSize;
        return MathF.Min(wanted.X > room.X ? room.X / wanted.X : 1, wanted.Y > room.Y ? room.Y / wanted.Y : 1);
    }
}
