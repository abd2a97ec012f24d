namespace Slot.Kit;

/// <summary>Shows the draw for a jackpot that goes with every spin. It answers once for each spin, and only with that spin's result.</summary>
public abstract class JackpotDraw : Node
{
    private Flow? stopping;
    private bool hasResult;
    private string? tier;

    /// <summary>The draw has shown a jackpot of this tier.</summary>
    public Signal<string> Won { get; } = new();

    /// <summary>The tier that it shows, from the end of a draw to the next spin. Null for none.</summary>
    public abstract string? ShownTier { get; }

    protected bool IsAutoSpin { get; private set; }

    public void Begin(bool isAutoSpin)
    {
        stopping?.Cancel();
        stopping = null;
        hasResult = false;
        IsAutoSpin = isAutoSpin;
        OnSpin();
    }

    /// <param name="wonTier">Null for no jackpot.</param>
    public void ApplyResult(string? wonTier)
    {
        tier = wonTier;
        hasResult = true;
    }

    /// <summary>Is over when the answer has been shown. A second call in the same spin only waits for the first.</summary>
    public Flow Stop() => stopping ??= Meanwhile(RevealWhenKnown());

    protected abstract void OnSpin();

    /// <param name="wonTier">Null for no jackpot. It may be one that the machine has no pictures of.</param>
    protected abstract Flow Reveal(string? wonTier);

    private async Flow RevealWhenKnown()
    {
        if (!hasResult)
            await Until(() => hasResult);
        await Reveal(tier);
    }
}
