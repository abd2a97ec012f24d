namespace Slot.Lobby;

/// <summary>
/// A claim whose answer is lost may still have been paid, and a refused one may have been made on another device. So after a failed call,
/// or a clock that was wrong, the lobby fetches its list again as soon as it stands alone. That puts the balance and the buttons right.
/// </summary>
internal sealed class LobbyCatchUp : Behaviour
{
    private const float SecondsBetweenTries = 3;

    protected override void OnCreated() => Run(Watch());

    private async Flow Watch()
    {
        while (true)
        {
            await Until(() => UserService.UserData.MayBeOutOfDate && MainMenuController.StandsAlone);

            // Given up when anything opens, since the list would put a new prize on the display before its coins have flown.
            await Flow.First(MainNetworkService.GetList(APIConfig.Unnoticed), Until(() => !MainMenuController.StandsAlone));
            await RealSeconds(SecondsBetweenTries);
        }
    }
}
