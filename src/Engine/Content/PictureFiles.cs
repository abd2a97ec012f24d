namespace Engine;

/// <summary>Decodes picture files. All methods can be called on any thread.</summary>
internal static class PictureFiles
{
    private const int HeadLength = 1024;

    /// <summary>The most pixels that a picture may have. A file of a few kilobytes could otherwise hold a picture that fills the memory.</summary>
    private const long MaxPixels = 16_000_000;

    /// <summary>Returns the size of a picture in pixels without decoding it, and reserves the memory that it will need.</summary>
    /// <exception cref="InvalidDataException">The file is not a picture, or the bundle's assets need too much memory.</exception>
    public static SKSizeI SizeOf(BundleFile files, string file)
    {
        var size = SizeOf(files.Read(file, HeadLength)) ?? SizeOf(files.Read(file))
            ?? throw new InvalidDataException($"The picture {file} is damaged, or its format is unknown");
        files.Reserve((long)size.Width * size.Height * SKImageInfo.PlatformColorType.GetBytesPerPixel());
        return size;
    }

    /// <summary>Decodes a picture immediately. Skia would otherwise do it when the picture is first drawn, which delays that frame.</summary>
    public static unsafe SKImage Decode(byte[] file)
    {
        fixed (byte* bytes = file)
        {
            using var codec = CodecOf(bytes, file.Length);
            return Decode(codec);
        }
    }

    /// <summary>Decodes a picture, or returns a chequerboard if that fails.</summary>
    public static SKImage DecodeOrPlaceholder(byte[] file)
    {
        try
        {
            return Decode(file);
        }
        catch (InvalidDataException)
        {
            return Sprite.Chequer.Image;
        }
    }

    private static SKSizeI? SizeOf(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        return codec?.Info.Size;
    }

    /// <summary>Creates a decoder that reads the bytes without copying them, so they must not be moved while it is in use.</summary>
    private static unsafe SKCodec CodecOf(byte* bytes, int length)
    {
        using var data = SKData.Create((nint)bytes, length);
        return SKCodec.Create(data) ?? throw new InvalidDataException("The picture is damaged, or its format is unknown");
    }

    private static SKImage Decode(SKCodec codec)
    {
        if ((long)codec.Info.Width * codec.Info.Height > MaxPixels)
            throw new InvalidDataException($"The picture has more than {MaxPixels} pixels");
        using var bitmap = PictureMemory.MakeBitmap(new(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

        // The WebP decoder would round down when it multiplies the colours by the alpha, so that is done afterwards.
        using var straight = new SKPixmap(bitmap.Info.WithAlphaType(SKAlphaType.Unpremul), bitmap.GetPixels());
        if (codec.GetPixels(straight.Info, straight.GetPixels()) != SKCodecResult.Success)
            throw new InvalidDataException("The picture is damaged");
        if (codec.Info.AlphaType != SKAlphaType.Opaque)
            straight.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
