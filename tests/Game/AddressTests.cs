using Art;
using Slot;

namespace Tests;

public sealed class AddressTests
{
    [Fact]
    public async Task AllThatTheCodeAsksForIsMade_AndNothingMadeHasAFlaw()
    {
        var wanted = AddressesAttribute.In(typeof(SlotGame).Assembly).ToList();
        Assert.Contains(("common", MainSoundDefine.AudioClip.BTN_MAIN), wanted);

        var findings = await ArtLibrary.Shared.Check(wanted);

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }
}
