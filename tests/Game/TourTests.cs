using Playtesting.Touring;

namespace Slot.Tests;

public sealed class TourTests
{
    [Fact]
    public void FullTour_ShowsLobbyFeaturesAndAllMachines()
    {
        var folder = Directory.CreateTempSubdirectory("tour-");
        Assert.Equal(0, Tour.Take(folder.FullName));
        string[] shown = [.. folder.GetFiles().Select(file => Path.GetFileNameWithoutExtension(file.Name)[3..])];
        Assert.Empty(Shipped.Machines.Select(row => row.bundleLabel).Concat(["lobby", "shop", "lotto", "twin-match", "dice"]).Except(shown));
        folder.Delete(recursive: true);
    }
}
