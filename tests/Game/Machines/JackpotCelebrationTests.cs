using Slot.Kit;
using Slot.Machines.Herdrush;

namespace Slot.Tests.Machines;

public sealed class JackpotCelebrationTests() : PlayedMachineTest<HerdrushController>(HerdrushScope.GameId)
{
    [Fact]
    public void HigherJackpot_IsCelebratedMore()
    {
        Enter();
        WaitUntilIdle();
        var popups = Stage.FindAll<PopupController>().Single(it => it.GetViews<JackpotPopup>().Any());
        var queue = new JackpotQueue(popups);
        List<int> particles = [];
        foreach (var tier in Machine.Model.Jackpots)
        {
            var shown = queue.Show(tier.Name, amount: 1000);
            Advance(1.5f);
            particles.Add(popups.FindAll<Emitter>().Where(it => it.IsLive).Sum(it => it.Count));
            var popup = popups.GetViews<JackpotPopup>().Single(it => it.IsLive);
            bool hasHero = popup.FindAll<Skeleton>().Any(it => it.IsLive && it.Puppet == MachineWinArt.Hero!.Value.Puppet);
            Assert.Equal(tier == Machine.Model.Jackpots[^1], hasHero);
            Assert.Contains(Stage.Mixer.Voices, voice => voice.Clip.IsFanfare);

            Headless.Tap(popup.Button);
            Headless.Finish(shown, atMost: 1.5f);
            Advance(0.1f);
            Assert.DoesNotContain(Stage.Mixer.Voices, voice => voice.Clip.IsFanfare);
            Assert.DoesNotContain(popups.FindAll<Emitter>(), it => it.IsLive);
        }
        Assert.Equal(particles.Distinct().Order(), particles);
    }
}
