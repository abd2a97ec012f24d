namespace Gallery.Machines;

public abstract class MachineLoadingPage<TView>(string label) : ViewPage where TView : GameModeLoadingUI, new()
{
    protected override string[] MoreLabels => [label];

    protected override void Build()
    {
        var view = new TView();
        Add(view);
        view.SetProgress(0.8f, duration: 2);
    }
}
