using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Dealstorm.DealstormArt;

namespace Slot.Machines.Dealstorm;

public enum Place { Saloon, Deck }

/// <summary>The storm is seen through the saloon's windows, or from the wet deck.</summary>
/// <param name="thundered">Is told of a near strike outside the saloon.</param>
public sealed class DealstormBackdrop(Action thundered)
    : ChangingBackdrop<Place>(place => place == Place.Deck ? OnDeck() : InSaloon(thundered), Place.Saloon)
{
    /// <summary>The place changes behind the doors or the fader.</summary>
    protected override Flow Reveal(Node picture, Place look) => Flow.Done;

    private static Image InSaloon(Action thundered) =>
        new(Scenery.Saloon) { Children = [new Storm(lulls: [6, 8.5f, 5, 9, 7], thundered, new Lightning(Scenery.Flash) { Size = new(1920, 1080) })] };

    private static Image OnDeck() => new(Scenery.Deck)
    {
        Children =
        [
            new Storm(lulls: [2, 4.5f, 2.6f, 3.4f], thundered: null, Bolt(0, x: 160), Bolt(1, x: 1560), Bolt(2, x: 380)),
            new Rain(Scenery.Rain),
        ],
    };

    private static Lightning Bolt(int shape, float x) => new(Scenery.Lightning(shape)) { Position = At(x, 300) };

    /// <summary>Lightning whose bolts strike in turn. Every third is near enough to be heard.</summary>
    private sealed class Storm : Node
    {
        private const int NearOneIn = 3;

        private readonly float[] lulls;
        private readonly Action? thundered;
        private readonly Lightning[] bolts;

        /// <param name="lulls">Seconds before each strike.</param>
        public Storm(float[] lulls, Action? thundered, params Lightning[] bolts)
        {
            this.lulls = lulls;
            this.thundered = thundered;
            this.bolts = bolts;
            Children = [.. bolts];
        }

        protected override void OnCreated() => Run(Rage());

        private async Flow Rage()
        {
            for (int strike = 0; ; strike++)
            {
                await GameSeconds(lulls[strike % lulls.Length]);
                Run(bolts[strike % bolts.Length].Strike());
                if (strike % NearOneIn != 0)
                    continue;
                SoundManager.I?.PlayInCacheAudioClip(DealstormSoundDefine.AudioClip.THUNDER, volume: 0.4f);
                thundered?.Invoke();
            }
        }
    }
}
