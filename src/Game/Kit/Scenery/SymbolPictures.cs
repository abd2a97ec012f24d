using Slot.Reels;

namespace Slot.Kit;

/// <summary>The addresses of a machine's symbols, by their names in the model.</summary>
/// <param name="Folder">With which the machine's addresses begin.</param>
public sealed record SymbolPictures(string Folder)
{
    public string Face(string name) => $"{Folder}/Faces/{name}";

    public string Blurred(string name) => $"{Folder}/Blurred/{name}";

    public string Puppet(string name) => $"{Folder}/Puppets/{name}";

    /// <summary>Gives a symbol the pictures that belong to its name.</summary>
    public void Dress(SymbolDef symbol)
    {
        symbol.IconSprite = Content.Get<Sprite>(Face(symbol.Name));
        symbol.BlurredSprite = Content.Get<Sprite>(Blurred(symbol.Name));
        symbol.Puppet = Content.Get<Puppet>(Puppet(symbol.Name));
    }

    /// <summary>For a popup: the symbol plays its win over and over, also while the game is paused.</summary>
    public Skeleton Animated(string name, Vector2 place, float late = 0)
    {
        var figure = new Skeleton(Puppet(name)) { Position = place, Clock = Stage.Current.RealTime };
        figure.Loop("Win").Time = late;
        return figure;
    }
}
