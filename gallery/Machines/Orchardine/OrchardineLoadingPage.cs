using Slot.Machines.Orchardine;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardineLoadingPage : ViewPage
{
    protected override string[] MoreLabels => ["orchardine"];

    protected override void Build()
    {
        var view = new Orchardine_GameModeLoadingUI();
        Add(view);
        view.SetProgress(0.8f, duration: 2);
    }
}
