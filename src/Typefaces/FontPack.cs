using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Typefaces;

/// <summary>Reads Inter, the typeface that is built into the program, since the system may have no fonts of its own.</summary>
internal static class FontPack
{
    private static readonly byte[] Pack = Unwrap();

    /// <summary>Returns the font file of one weight of Inter: Thin, Light, Regular, Medium, SemiBold or Bold.</summary>
    public static byte[] Read(string weight)
    {
        using var index = new BinaryReader(new MemoryStream(Pack));
        int start = 4 + index.ReadInt32();
        index.ReadInt32();
        for (int left = index.ReadInt32(); left > 0; left--)
        {
            string path = index.ReadString();
            int offset = index.ReadInt32(), size = index.ReadInt32();
            if (path == $"/Assets/Inter-{weight}.ttf")
                return Pack.AsSpan(start + offset, size).ToArray();
        }
        throw new FileNotFoundException($"Unknown font weight '{weight}'");
    }

    public static SKTypeface Load(string weight) => SKTypeface.FromData(SKData.CreateCopy(Read(weight)));

    /// <summary>Returns all font files in one block, from a font assembly that is embedded as a resource. It is only read, never loaded.</summary>
    private static byte[] Unwrap()
    {
        using var file = new PEReader(typeof(FontPack).Assembly.GetManifestResourceStream("fonts.pack")!, PEStreamOptions.PrefetchEntireImage);
        var metadata = file.GetMetadataReader();
        var resource = metadata.ManifestResources.Select(metadata.GetManifestResource)
            .First(it => metadata.GetString(it.Name) == "!AvaloniaResources");
        var folder = file.PEHeaders.CorHeader!.ResourcesDirectory;
        var block = file.GetSectionData(folder.RelativeVirtualAddress).GetReader((int)resource.Offset, folder.Size - (int)resource.Offset);
        return block.ReadBytes(block.ReadInt32());
    }
}
