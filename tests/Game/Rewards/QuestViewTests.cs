using Protocol.DailyQuests;
using Slot.Rewards;

namespace Slot.Tests.Rewards;

public sealed class QuestViewTests : RewardTest
{
    [Fact]
    public void SeveralQuestsInOnePush_ShowPopupsInTurnAfterAllHoldsEnd()
    {
        Begin();
        var holder = new Node();
        Stage.Add(holder);
        QuestHold.Begin(holder);
        QuestHold.Begin(Stage);
        QuestHold.Begin(Stage);
        DailyQuestManager.Instance.CheckDailyQuest(new()
        {
            Data = Json.ToElement(new MachineData
            {
                NormalQuest = [Quest(TypeQuest.SPIN) with { ActiveStatus = ActiveStatus.FINISHED }],
                BigQuest = [Quest(TypeQuest.BET), Quest("UNKNOWN")],
            }),
        });
        Headless.Finish(QuestHold.End(Stage));
        Advance(1);
        Assert.Null(Views.GetOpenedView(DailyQuestRewardPopup.Id));

        holder.Destroy();
        Assert.Contains("Play 3 paid spins", TextsOf(WaitFor<DailyQuestRewardPopup>()));
        Advance(6);
        Assert.Contains("SUPER QUEST", TextsOf(Find<DailyQuestRewardPopup>()));
        Assert.DoesNotContain("COLLECT", TextsOf(Find<DailyQuestRewardPopup>()));
        Advance(6);
        Assert.Contains("Bet 3 coins in total", TextsOf(Find<DailyQuestRewardPopup>()));
        AssertSettled(Player.Coin);

        static QuestData Quest(string type) => new() { TypeQuest = type, TotalUnit = 3, Rewards = [Reward.Coins(100), new(TypeReward.GEM, 5)] };
    }

    [Fact]
    public void OpenQuestList_UpdatesProgressAndResetsAtMidnight()
    {
        Sandbox.DeviceClockSkew = TimeSpan.FromHours(5);
        Begin();
        Staging.Do(TypeQuest.SPIN, times: 50);
        var superQuest = Open<DailyQuestButton, DailyQuestPopup>().FindAll<DailyQuestItem>()[1];
        Assert.Equal(0.5f, superQuest.FindAll<SliderBar>()[0].FillValue);
        Assert.Contains(TextsOf(superQuest), words => words.StartsWith("11:59:"));

        Staging.Do(TypeQuest.SPIN, times: 25);
        Headless.Finish(superQuest.ResetSuperQuest());
        Assert.Contains("75/100", TextsOf(superQuest));

        Sandbox.Time.Advance(TimeSpan.FromHours(12));
        Advance(1);
        Assert.Contains("0/100", TextsOf(superQuest));
        Assert.Contains(TextsOf(superQuest), words => words.StartsWith("23:59:"));
    }
}
