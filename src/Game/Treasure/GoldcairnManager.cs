using Protocol.Treasure;
using Slot.Lobby;

namespace Slot.Treasure;

/// <summary>Loads the state of the two chests, the lucky wheel and the Super Spin. Opens the hub, the wheel, or an unfinished Super Spin.</summary>
public sealed class GoldcairnManager : SingletonBehaviour<GoldcairnManager>
{
    public const string Label = "goldcairn";

    private const float SecondsBetweenTries = 3, SecondsBeforeCircle = 0.5f, MaxSecondsOfCircle = 10;

    /// <summary>The format of amounts in the hub, the lucky wheel's window and the Super Spin. Slices and coin symbols have a shorter one.</summary>
    public static readonly AmountFormat Format = AmountFormat.Mixed(11);

    private readonly GameTrip hubTrip = new("Goldcairn", Label, typeof(GoldcairnSoundDefine), TripStyle.Fade, () => new GoldcairnScene());
    private readonly GameTrip superSpinTrip =
        new("SuperSpin", Label, typeof(GoldcairnSoundDefine), TripStyle.Fade, () => new SuperSpinMainController());
    private Flow? fetching, catchingUp;

    /// <summary>The state of the two chests, the lucky wheel and the Super Spin, or null until the server has sent it.</summary>
    public Treasures? Treasures { get; private set; }

    public Signal OnTreasuresLoaded { get; } = new();

    public Signal<int> OnLuckyWheelJackpotChanged { get; } = new();

    public Signal<int> OnSuperSpinJackpotChanged { get; } = new();

    /// <summary>Whether the state of the treasures has been loaded since the latest call of <see cref="Refresh"/>.</summary>
    public bool freshData { get; private set; }

    /// <summary>Whether the server has said that there is no unfinished Super Spin to resume.</summary>
    public bool isSuperSpinCompleted { get; private set; }

    /// <summary>Whether a Super Spin has just failed. The lobby then does not resume it the next time, since it could fail again and again.</summary>
    public bool HasSuperSpinFailed { get; set; }

    /// <summary>The multipliers of the Super Spin's jackpot coins, by their symbol ids.</summary>
    public IReadOnlyDictionary<string, int> Jackpot { get; private set; } = new Dictionary<string, int>();

    public LuckyWheelConfig luckyWheelConfig { get; private set; } = new([], "0");

    /// <summary>How many prizes of the Mega chest the player has collected towards the next lucky wheel, including those for ads.</summary>
    public int LuckyWheelJackpot
    {
        get => Treasures!.LuckyWheel.Jackpot;
        set => OnLuckyWheelJackpotChanged.Raise(Treasures!.LuckyWheel.Jackpot = value);
    }

    /// <summary>How many lucky wheels the player has played towards the next Super Spin.</summary>
    public int SuperSpinJackpot
    {
        get => Treasures!.SuperSpin.Jackpot;
        set => OnSuperSpinJackpotChanged.Raise(Treasures!.SuperSpin.Jackpot = value);
    }

    public static void LogEvent(string parameterName) => AnalyticsManager.LogEvent("Goldcairn", parameterName, 1);

    /// <summary>Loads the state of the treasures again in the background. After a failure, it retries until it succeeds.</summary>
    public void Refresh()
    {
        freshData = false;
        catchingUp?.Cancel();
        Restart(ref fetching, async () =>
        {
            if (!Apply((await GoldcairnService.StartGoldcairn()).Data))
                Restart(ref catchingUp, CatchUp);
        });
    }

    public Flow OpenGoldcairn() => hubTrip.Enter(first: async () =>
    {
        if (!Apply(await GoldcairnService.StartGoldcairn().OrShowError()))
            return false;
        fetching?.Cancel(); // its response would be older
        catchingUp?.Cancel();
        return true;
    });

    /// <summary>Collects the Big chest. After a failure, shows a notice and returns null.</summary>
    public Flow<TreasureResponse?> TriggerBigTreasure() => GoldcairnService.PlayBigTreasure().OrShowError();

    public Flow<TreasureResponse?> TriggerMegaTreasure() => GoldcairnService.PlayMegaTreasure().OrShowError();

    public Flow<TreasureResponse?> TriggerLuckyWheel() => GoldcairnService.PlayLuckyWheel().OrShowError();

    /// <summary>Opens the lucky wheel, and ends when its window has closed. After a failure, a notice is shown instead.</summary>
    public async Flow StartLuckyWheelJackpot()
    {
        using (LoadingCircleHandler.Show(this))
        {
            if (await GoldcairnService.StartLuckyWheel().OrShowError() is not { MachineData: var wheel })
                return;
            luckyWheelConfig = new(wheel.Values, wheel.BaseValue);
        }
        await UIManager.Instance.ShowAsync(LuckyWheelWindow.Id);
    }

    /// <summary>Resumes an unfinished Super Spin when the player enters the lobby, unless it has just failed or the server is too slow.</summary>
    public async Flow ReStartSuperSpinJackpot()
    {
        if (HasSuperSpinFailed)
        {
            HasSuperSpinFailed = false;
            return;
        }
        await AwaitRecords();
        if (freshData && !isSuperSpinCompleted)
            await superSpinTrip.Enter();
    }

    public void HandleError(ResponseData response) => Run(NotifPopup.ShowResponseError(response));

    /// <summary>Waits for the response with the treasures, for some 10 seconds at most, so that a slow server cannot block the lobby.</summary>
    private async Flow AwaitRecords()
    {
        if (fetching is not { IsOver: false })
            return;
        await Flow.First(Until(() => fetching.IsOver), RealSeconds(SecondsBeforeCircle));
        await Until(() => MainMenuController.IsUncovered);
        if (!fetching.IsOver)
            using (LoadingCircleHandler.Show(this, delayVisible: 0))
                await Flow.First(Until(() => fetching.IsOver), RealSeconds(MaxSecondsOfCircle));
    }

    private async Flow CatchUp()
    {
        do
        {
            await RealSeconds(SecondsBetweenTries);
            await Until(() => UserService.IsLoggedIn);
        }
        while (!Apply((await GoldcairnService.StartGoldcairn(APIConfig.Background)).Data));
    }

    private bool Apply(GoldcairnResponseData? data)
    {
        if (data?.MachineData is not [var big, var mega, var wheel, var superSpin, ..])
            return false;
        Treasures = new(new(big), new(mega), new(wheel), new(superSpin));
        Jackpot = superSpin.Jackpot ?? [];
        isSuperSpinCompleted = superSpin.IsCompleted ?? false;
        freshData = true;
        OnTreasuresLoaded.Raise();
        return true;
    }
}
