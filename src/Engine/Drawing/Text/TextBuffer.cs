namespace Engine;

/// <summary>A text that becomes a string only when somebody asks for one.</summary>
internal sealed class TextBuffer
{
    private char[] room = [];
    private int length;
    private string? text = "";

    public ReadOnlySpan<char> Characters => text ?? (ReadOnlySpan<char>)room.AsSpan(0, length);

    public string Text
    {
        get => text ??= new(Characters);
        set => text = value;
    }

    public void Set(ReadOnlySpan<char> characters)
    {
        if (characters.Length > room.Length)
            room = new char[characters.Length * 2];
        characters.CopyTo(room);
        length = characters.Length;
        text = null;
    }
}
