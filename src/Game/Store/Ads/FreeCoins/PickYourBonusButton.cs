using Slot.Kit;

namespace Slot.Store;

/// <summary>The shop's tile that opens the <see cref="FreeBonus"/> game.</summary>
public sealed class PickYourBonusButton() : FreeTile(Skin.Icon.PickBonus, "PICK A BONUS", "PLAY", sign: null, new(0xFF20B060))
{
    public void SetFreeBonusData(FreeBonusData data)
    {
        Prize.Text = data.IsClaimBonusReward ? "TOMORROW" : FreeBonus.Picks(data.RemainingPicks);
        if (data.IsClaimBonusReward)
            SetCountdown(data.LastResetTime.AddDays(1));
        else
            SetAvailable();
    }

    protected override async Flow LoadState()
    {
        if (await FreeBonusService.StartFreeBonusGame() is { IsSuccess: true, Data: { } data })
            SetFreeBonusData(data);
    }

    protected override async Flow OnPressButtonAsync()
    {
        AnalyticsManager.LogEvent("Shop", "Click_Free_Bonus_Game", 1);
        ResponseData<FreeBonusData> response;
        using (LoadingCircleHandler.Show(this))
            response = await FreeBonusService.StartFreeBonusGame();
        if (response is not { IsSuccess: true, Data: { } data })
            await NotifPopup.ShowResponseError(response);
        else if (!await UIManager.Instance.ShowAsync<FreeBonus>(FreeBonus.Id, board => board.InitializeFreeBonusReward(data, SetFreeBonusData)))
            await NotifPopup.ShowDownloadContentError();
    }
}
