namespace Gallery.Shared;

public sealed class NoticesPage : HallViewPage
{
    public override void Pose(Film film) => PoseEach(film, after: 1.25f);

    protected override (string, Action)[] Choices() =>
    [
        ("FAILURE", () => Run(NotifPopup.ShowError())),
        ("QUESTION", () => NativePopupHandler.Open("Confirm", Shipped.Texts["DELETE_ACCOUNT"], "Delete", "Cancel", _ => { })),
        ("WAITING", () => Run(Wait())),
        ("FLY TEXT", () => NotifFlyText.Show("Copied Success")),
    ];

    private async Flow Wait()
    {
        using (LoadingCircleHandler.Show(this))
            await RealSeconds(1.3f);
    }
}

/// <summary>Shows the settings while their window opens and closes.</summary>
public sealed class SettingsPage : HallViewPage
{
    public override void Pose(Film film)
    {
        film.TakeStrip(5, every: 0.12f);
        film.Take(after: 0.6f);
        UIManager.Instance.CloseAll();
        film.Headless.Advance(0.15f);
        film.TakeStrip(3, every: 0.14f);
    }

    protected override (string, Action)[] Choices() => [("SETTINGS", () => Run(UIManager.Instance.OpenAsync(SettingsPopup.Id)))];
}

public sealed class ServiceWindowsPage : HallViewPage
{
    private static UIManager Views => UIManager.Instance;

    public override void Pose(Film film) => PoseEach(film, after: 1);

    protected override (string, Action)[] Choices() =>
    [
        ("LOW BALANCE", () => Run(GetCoinPopupFactory.Show())),
        ("MAINTENANCE", () => Run(Views.OpenAsync<MaintenancePopup>(MaintenancePopup.Id, popup => popup?.Init(Shipped.Texts["MAINTENANCE"])))),
        ("UPDATE", () => Run(Views.OpenAsync<ForceUpdatePopup>(ForceUpdatePopup.Id, popup => popup?.Init("2.0.0")))),
        ("NOTIFICATIONS", () => Run(Views.OpenAsync(EnableNotificationPopup.Id))),
    ];
}
