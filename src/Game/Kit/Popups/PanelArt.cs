namespace Slot.Kit;

/// <summary>The layout that a machine's popups share. By default, the positions are for a panel of 1000 x 660 canvas pixels.</summary>
/// <param name="Panel">The address of the panel's picture.</param>
/// <param name="TitleBoard">The address of the picture behind the title.</param>
public sealed record PanelArt(string Panel, string TitleBoard)
{
    public float TitleY { get; init; } = 334;

    public float ButtonY { get; init; } = -306;

    public static TextSprite Prize() => new(Skin.Digits.Gold) { Y = 4, FontSize = 88, MaxWidth = 700 };

    /// <summary>Returns the laid-out contents of a popup.</summary>
    /// <param name="title">The address of the picture with the words of the title.</param>
    public Node[] LayOut(string title, Node button, params Node[] parts) => LayOut(new Image(title), button, parts);

    public Node[] LayOut(Node title, Node button, params Node[] parts) => LayOutUnder(new Image(TitleBoard) { Children = [title] }, button, parts);

    /// <summary>Lays out the contents of a popup that has its own title board.</summary>
    public Node[] LayOutUnder(Node board, Node button, params Node[] parts)
    {
        button.Y = ButtonY;
        board.Y = TitleY;
        var glints = Sparkles.Glints(new(900, 560), rate: 6);
        return [new Image(Panel) { Y = -60, Children = [glints, board, .. parts, button] }];
    }

    public Image Title(string words, Vector2 place, float scale = 1) =>
        new(TitleBoard) { Position = place, Scale = scale, Children = [new Image(words)] };
}
