using Protocol.Twins;
using Slot.Kit;
using Slot.Lobby;

namespace Slot.MiniGames;

/// <summary>Knows whether Twin Match can be played, and starts it from the lobby.</summary>
public sealed class TwinMatchManager : SingletonBehaviour<TwinMatchManager>
{
    public const string Label = "twin_match", EventName = "TwinMatch";

    private readonly GameTrip trip = new("TwinMatch", Label, typeof(TwinMatchDefine), TripStyle.Cut, () => new GameController_TwinMatch(Instance.MatchTwinRData));

    public Signal<TwinMatchData?> OnTwinDataLoaded { get; } = new();

    public TwinMatchData? TwinMatchData { get; private set; }

    /// <summary>The state of the game when the player last entered it, as the server sent it.</summary>
    public MatchTwinData MatchTwinRData { get; private set; } = new();

    public bool IsAvailable => TwinMatchData is { } data && new MiniGameWait(data.IsUnlocked, data.NextEventDate).IsOver;

    public void LoadData(TwinMatchData? data) => OnTwinDataLoaded.Raise(TwinMatchData = data);

    public Flow Play() => IsAvailable ? trip.Enter(first: RequestBoard) : Flow.Done;

    private async Flow<bool> RequestBoard()
    {
        AnalyticsManager.LogEvent(EventName, "Twin_Match", 1);
        var response = await MatchTwin_Service.StartMatchTwin();
        if (response is not { IsSuccess: true, Data: { } game })
        {
            UIManager.Instance.Run(NotifPopup.ShowResponseError(response, "OK"));
            return false;
        }
        MatchTwinRData = game;
        return true;
    }
}

public sealed class TwinMatchButton() : MiniGameButton(Skin.Icon.TwinMatch, "TWIN MATCH")
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        TwinMatchManager.Instance.OnTwinDataLoaded.Listen(this, OnDataLoaded);
        OnDataLoaded(TwinMatchManager.Instance.TwinMatchData);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        TwinMatchManager.I?.OnTwinDataLoaded.Unlisten(this);
    }

    protected override Flow OnPressButtonAsync() => TwinMatchManager.Instance.Play();

    private void OnDataLoaded(TwinMatchData? data)
    {
        SetVisible(data is not { IsUnlocked: false });
        Show(data == null ? null : new MiniGameWait(TimeManager.Instance.ServerUnixTime >= data.NextEventDate / 1000, data.NextEventDate));
    }
}

internal sealed class TwinMatchFeature : ILobbyFeature
{
    public void Register(LobbyFeatures lobby)
    {
        var twinMatch = new TwinMatchManager();
        Services.Add(twinMatch);
        lobby.Buttons[LobbyPlace.TwinMatch] = () => new TwinMatchButton();
        lobby.ListHandlers[ListHandler.TwinMatch] = list => twinMatch.LoadData(list.TwinMatchGame);
    }
}
