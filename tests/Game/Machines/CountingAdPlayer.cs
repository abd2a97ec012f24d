namespace Slot.Tests.Machines;

/// <summary>Counts the interstitials that the game requests. In place of each, nothing is shown for two seconds.</summary>
internal sealed class CountingAdPlayer : Behaviour, IAdPlayer
{
    public int Shown { get; private set; }

    public Flow TryShowInterAds(string placement)
    {
        Shown++;
        return RealSeconds(2);
    }

    public async Flow<bool> ShowVideoRewardAsync(string placement) => false;

    public void HideBanner() { }
}
