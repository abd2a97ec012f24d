using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Packing;

/// <summary>Reads what a <see cref="BitWriter"/> has written. Throws an <see cref="InvalidDataException"/> at the end of the data.</summary>
internal ref struct BitReader(ReadOnlySpan<byte> bytes)
{
    private const int WordBits = 32;

    private ReadOnlySpan<byte> rest = bytes;
    private int pendingBits;
    private ulong pending;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint Read(int width)
    {
        if (pendingBits < width)
            TakeWord();
        uint value = (uint)pending & (1u << width) - 1;
        pending >>= width;
        pendingBits -= width;
        return value;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int ReadRice(int width)
    {
        int passedZeros = 0;
        while (pending == 0)
        {
            passedZeros += pendingBits;
            pendingBits = 0;
            TakeWord();
        }
        int zeros = (int)ulong.TrailingZeroCount(pending);
        pending >>= zeros + 1;
        pendingBits -= zeros + 1;
        uint zigzag = (uint)(passedZeros + zeros) << width | Read(width);
        return (int)(zigzag >> 1) ^ -(int)(zigzag & 1);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void TakeWord()
    {
        if (!BinaryPrimitives.TryReadUInt32LittleEndian(rest, out uint word))
            throw new InvalidDataException("Unexpected end of a packed sound");
        rest = rest[sizeof(uint)..];
        pending |= (ulong)word << pendingBits;
        pendingBits += WordBits;
    }
}
