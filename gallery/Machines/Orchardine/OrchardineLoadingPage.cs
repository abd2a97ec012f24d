using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

public sealed class OrchardineLoadingPage : OrchardineArtPage
{
    protected override void Build() => Add(new Node
    {
        Children =
        [
            new OrchardineBackdrop(),
            new Image(Loading.Cast) { Y = -110 },
            new Image(Loading.Logo) { Y = 320 },
            new Label(TextStyle.Outlined(38), "60 coins turn the wheel: up to ten times the pool") { Y = -378 },
            new Image(Skin.Bar.Track)
            {
                Y = -448, Size = new(1000, 52),
                Children = [new Image(Skin.Bar.Gold) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 8, Size = new(760, 36) }],
            },
        ],
    });
}
