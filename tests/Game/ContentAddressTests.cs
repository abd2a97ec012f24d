/*
 * Checks that the addresses used by the game and the shipped content agree in both directions.
 * Addresses written as constants are collected from the assembly, those composed at run time are
 * rebuilt here from their parts, and both are compared with the plans of ArtLibrary. The reverse
 * test looks for sounds that no string in the code or machine list names. A last test draws die
 * faces and counts their pips.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using Art;
using SkiaSharp;
using Slot;
using Slot.Kit;

namespace Slot.Tests;

public sealed class ContentAddressTests
{
    [Fact]
    public async Task CheckingAllContent_FindsNoFlawOrMissingAddress()
    {
        var addressesInCode = AddressesAttribute.In(typeof(SlotGame).Assembly).ToList();
        // Shows that the search finds addresses at all; with an empty list the check below would
        // prove little.
        Assert.Contains(("common", MainSoundDefine.AudioClip.BTN_MAIN), addressesInCode);

        var findings = await ArtLibrary.Shared.Check(addressesInCode);

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    [Fact]
    public void AddressBuiltAtRuntime_ExistsInContent()
    {
        bool[] both = [false, true];
        Type[] buttons = [typeof(Skin.Pill), typeof(Skin.Block), typeof(Skin.Round), typeof(Skin.Spin)];
        WinArt[] wins = [WinArt.Big, WinArt.Super, WinArt.Ultra, WinArt.Mega];
        // Combines each button constant with every state. Constants ending in Focus are left out,
        // as they take no state.
        var states =
            from button in buttons.SelectMany(AddressesAttribute.ConstantsOf)
            where !button.EndsWith("Focus")
            from state in Enum.GetValues<ButtonState>()
            select Skin.InState(button, state);
        // Grouped by whether the machine is coming soon, because the two kinds of tile are looked
        // up under different labels.
        ILookup<bool, string> tiles = (
            from machine in Shipped.Machines from soon in both from wide in both select (soon, Tile: Skin.Tile.Of(machine.iconName, soon, wide)))
            .ToLookup(it => it.soon, it => it.Tile);
        var celebrations = wins.SelectMany(win => win.HouseAddresses);

        // Except leaves the addresses that the content lacks, so a failure lists exactly those.
        Assert.Empty(states.Concat(Skin.TurningCoin).Except(ArtLibrary.Shared.Plan("common").Addresses.Keys));
        Assert.Empty(celebrations.Except(ArtLibrary.Shared.Plan("common_wins").Addresses.Keys));
        Assert.Empty(tiles[false].Except(ArtLibrary.Shared.Plan("slot_icon").Addresses.Keys));
        Assert.Empty(tiles[true].Except(ArtLibrary.Shared.Plan("slot_icon_soon").Addresses.Keys));
    }

    [Fact]
    public void EverySound_IsUsedInCodeOrMachineList()
    {
        // Addresses count as used if they occur as a string anywhere in the assembly, even where
        // nothing plays them.
        HashSet<string> played = [.. StringsIn(typeof(SlotGame).Assembly.Location)];
        played.UnionWith(Shipped.Machines.SelectMany(machine => new[] { machine.backgroundMusicName, machine.musicWelcomeName }));
        var unused =
            from label in ArtLibrary.Shared.Labels
            from sound in ArtLibrary.Shared.Plan(label).Addresses.ToLookup(it => it.Value, it => it.Key)
            where sound.Key.Place.File.EndsWith(".sound") && !sound.Any(played.Contains)
            select $"{label}: {sound.Key.Name}";

        Assert.Empty(unused);
    }

    [Theory]
    [InlineData("random_dice", "RandomDice/Face")]
    [InlineData("neonvista", "Neonvista/Dice/Pink")]
    [InlineData("neonvista", "Neonvista/Dice/Cyan")]
    public void PictureOfDieFace_HasItsNumberOfPips(string label, string address)
    {
        var pictures = ArtLibrary.Shared.Plan(label).Addresses;
        int[] faces = [1, 2, 3, 4, 5, 6];
        var colours = faces.Select(face => ColoursOn(pictures[$"{address}{face}"])).ToArray();
        // The places are listed column by column, so index 4 is the centre, which has a pip on the
        // face with one.
        var pip = colours[0][4]; // the middle of the one
        // The same pip colour serves for all six faces. A place counts if its three channels
        // differ from it by less than 100 in total.
        Assert.Equal(faces, colours.Select(places => places.Count(colour => Difference(colour, pip) < 100)));
    }

    /// <summary>Returns the colours of the nine places on a die's face that can have a pip.</summary>
    private static SKColor[] ColoursOn(Source face)
    {
        // Single requires that making a face yields exactly one file.
        using var picture = SKBitmap.Decode(ArtLibrary.Shared.Make(face).Files.Values.Single());
        float[] places = [0.27f, 0.5f, 0.73f];
        var colours =
            from x in places
            from y in places
            select picture.GetPixel((int)(x * picture.Width), (int)(y * picture.Height));
        return [.. colours];
    }

    private static int Difference(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);

    /// <summary>Returns all strings that the code of an assembly contains. A constant that is never used is not among them.</summary>
    private static IEnumerable<string> StringsIn(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var reader = file.GetMetadataReader();
        // Offset 0 of the string heap is reserved for the empty entry, so reading starts at 1 and
        // follows the handles until there are none.
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = reader.GetNextHandle(text))
            yield return reader.GetUserString(text);
    }
}
