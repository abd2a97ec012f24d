using Slot.Reels;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>As long as a reel. It rears up out of the water when it is switched on, and the board shakes as it strikes.</summary>
public sealed class GreatSerpent : Node
{
    private readonly Skeleton serpent = new(Temple.GreatSerpent);
    private Flow? rising;

    public GreatSerpent()
    {
        var ground = new Image(Temple.SerpentGround);
        Order = BoardOrder.OnCell(BoardOrder.LitGround);
        Size = ground.Size;
        Clips = true;
        Children = [ground, serpent];
        serpent.Keyed.Listen(this, _ => Get<Quetzora_SlotMachineController>().ShakeBoard());
    }

    /// <summary>Until it is switched off, because a line has won through it.</summary>
    public void Triumph()
    {
        rising?.Cancel();
        serpent.Loop("Win_fast");
    }

    protected override void OnEnabled() => Restart(ref rising, Strike);

    private async Flow Strike()
    {
        serpent.Reset();
        await serpent.Play("Enter");
        serpent.Loop("Idle");
    }
}
