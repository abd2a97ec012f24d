using Slot.Kit;

namespace Gallery.Kit;

/// <summary>One of the parts that machines share, in the hall.</summary>
public abstract class KitPage : ViewPage
{
    protected override string[] MoreLabels => ["orchardine"];

    protected override async Flow Prepare(string dataFolder)
    {
        await base.Prepare(dataFolder);
        Add(new HallBackdrop());
    }
}
