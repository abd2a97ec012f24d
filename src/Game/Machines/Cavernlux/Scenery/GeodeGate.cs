using Slot.Reels;
using static Slot.Machines.Cavernlux.CavernluxArt;

namespace Slot.Machines.Cavernlux;

/// <summary>The transition to free spins: an open geode grows until the light in its middle fills the screen.</summary>
public sealed class GeodeGate : Node
{
    private const float PopSeconds = 0.45f, NearSeconds = 0.9f, ClearSeconds = 1.1f;

    private readonly Image geode = new(Cabinet.Gate) { Scale = 0 };
    private readonly Box glare = new(new(0xFFFFE0B0)) { Opacity = 0 };

    public GeodeGate()
    {
        Order = BoardOrder.Top;
        Active = false;
        Children = [geode, glare];
    }

    /// <summary>Plays the transition until light hides the scene, which can then be changed. The light stays until <see cref="Clear"/>.</summary>
    public async Flow CoverScene()
    {
        Active = geode.Active = true;
        geode.Scale = 0;
        geode.Rotation = 0;
        await geode.ScaleTo(1, GameSeconds(PopSeconds), Ease.OutBack);
        await Flow.All(
            geode.ScaleTo(5, GameSeconds(NearSeconds), Ease.InCubic),
            geode.RotateTo(-40, GameSeconds(NearSeconds), Ease.InQuad),
            glare.FadeTo(1, GameSeconds(NearSeconds), Ease.InQuint));
        geode.Active = false;
    }

    public async Flow Clear()
    {
        await glare.FadeTo(0, GameSeconds(ClearSeconds), Ease.InQuad);
        Active = false;
    }
}
