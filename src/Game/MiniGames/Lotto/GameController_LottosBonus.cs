using Slot.Lobby;

namespace Slot.MiniGames;

/// <summary>The result of a draw: the base prize, the total prize and the ball that was drawn. Amounts are in coins.</summary>
public readonly record struct LottoGameData(LargeNumber baseReward, LargeNumber totalReward, BallLottoData ballReward);

/// <summary>The scene of the lotto. The balls tumble freely in the drum, and then one of the kind that the server has drawn leaves it.</summary>
public sealed class GameController_LottosBonus : TripScene
{
    private const float ORTHO_SIZE_ZOOM_IN = 4.5f, ORTHO_SIZE_ZOOM_OUT = 5.4f, ShuffleSoundDelay = 0.2f, SecondsBeforeLeaving = 1;

    private readonly LottoBonusConfig config = new();
    private readonly CameraController_LottoBonus cameraController = new();
    private UI_LottoBonus ui = null!;
    private LottoDrum drum = null!;
    private long baseReward;

    protected internal override async Flow<bool> Prepare()
    {
        var rules = DataCenter.LottoBonusConfig.GetAll().FirstOrDefault();
        if (rules is not { PackBasic: [_, ..] } || !rules.PackBasic.All(pack => config.IsExistBall(pack.Id)))
        {
            Log.Error("The server's lotto configuration has no balls, or unknown ones");
            UIManager.Instance.Run(NotifPopup.ShowError());
            return false;
        }
        baseReward = rules.GetBaseReward(UserService.UserData.Level);
        drum = new([.. rules.Balls().Select(pack => config.GetBallData(pack.Id))]) { Y = 52, Scale = 0.93f };
        var kinds = rules.PackBasic.Select(pack => (config.GetBallData(pack.Id), pack.BallNumber));
        cameraController.Add(new BallBoard([.. kinds]) { Position = new(-615, -60), Scale = 0.93f });
        cameraController.Add(drum);
        Add(new Fairground());
        Add(cameraController);
        Add(ui = new(baseReward, highestMultiplier: rules.PackBasic.Max(pack => pack.Multiphy)));
        drum.GenerateBall();
        return true;
    }

    protected internal override async Flow Play()
    {
        SoundManager.Instance.PlayBGMInCacheSoundSO(LottoSoundDefine.SoundSO.BGM);
        GameAds.ShowBannerLeftRight(isLeft: true);
        await ui.ShowIntro(entered: () => cameraController.SetOrtho(ORTHO_SIZE_ZOOM_OUT));
        await ui.showText.AwaitShuffle();
        if (!await Shuffle())
        {
            drum.ClearBall();
            UIManager.Instance.Run(NotifPopup.ShowError());
        }
        await GameSeconds(SecondsBeforeLeaving);
    }

    /// <summary>Plays the draw until the prize is collected. Returns false if the request fails, or the drum has no ball of the drawn kind.</summary>
    private async Flow<bool> Shuffle()
    {
        cameraController.SetOrtho(ORTHO_SIZE_ZOOM_IN);
        drum.Shuffle();
        using var sound = Meanwhile(PlayShuffleSound());
        var response = await LottoBonusService.PlayGame(packageId: 0);
        if (response is not { IsSuccess: true, Data: { } draw } || drum.ChooseRandomBall(draw.AppearanceBall.Key) is not { } ball)
            return false;

        bool isSkipped = await ui.showText.OfferSkip(GameSeconds(config.timeToChooseBall));
        if (isSkipped)
            AnalyticsManager.LogEvent(LottoBonusService.EventName, "Skip_To_Collect", 1);
        else
            await Hole_LottoBonus.SetChooseBallFollowPath(ball, config.timeToMoveChooseBallPath1);
        sound.Cancel();
        drum.ClearBall();
        await ui.showFinal.Show(new(baseReward, LargeNumber.Parse(draw.CoinReward), ball.Data), ball.WorldPosition, isSkipped);
        return true;
    }

    /// <summary>Repeats the sound of the tumbling balls until the flow is cancelled.</summary>
    private async Flow PlayShuffleSound()
    {
        await GameSeconds(ShuffleSoundDelay);
        using (UiSound.Hold(LottoSoundDefine.AudioClip.SHUFFLE_BALL, loop: true))
            await GameSeconds(float.PositiveInfinity);
    }
}
