using Slot.Kit;
using static Slot.Machines.Neonvista.NeonvistaArt;
using static Slot.Machines.Neonvista.NeonvistaSoundDefine.AudioClip;

namespace Slot.Machines.Neonvista;

/// <summary>Shows the wins, and darkens all other symbols. During free spins, the counter of free spins replaces the bonus meter.</summary>
public sealed class Neonvista_WinController : Group1WinController
{
    private const float RoofY = 412;

    private readonly NeonBanner banner;
    private readonly Neonvista_MiniGameProgress meter;

    public Neonvista_WinController(NeonBanner banner) : this(banner, new(RoofY), new() { Y = RoofY }) { }

    private Neonvista_WinController(NeonBanner banner, Neonvista_MiniGameProgress meter, Neonvista_FreeSpinBoard counter)
        : base(new LineCycle { Sound = PAY_LINE, DrawsLines = true, Backdrop = new BoardShade(Dark, strength: 0.72f, corner: 12) }, meter, counter)
    {
        this.banner = banner;
        this.meter = meter;
        BonusSymbolSounds = [PROCESS, PROCESS_2, PROCESS_3];
        Add(counter);
    }

    protected override Flow ShowBanner() => banner.Announce(Feature.FreeSpins, FRENZY);

    protected override void ShowCounter(int spins)
    {
        meter.Hide();
        base.ShowCounter(spins);
    }

    protected override void HideCounter()
    {
        base.HideCounter();
        meter.Show();
    }
}

public sealed class Neonvista_FreeSpinBoard() : FreeSpinBoard(Cabinet.FreeSpinBoard, new(Digits.Spins) { MaxWidth = 170 });
