using Libs.NExtensions.NTools.NHelpers;
using Protocol.Models;
using Slot.Kit;
using static Slot.Machines.Astrolune.AstroluneArt;

namespace Slot.Machines.Astrolune;

public sealed class Astrolune_PayTable(AstroluneModel model) : Group1PayTable(Brass, model, Symbols.Face, BallDrop(model), coin: "star")
{
    private static readonly PayTableLook Brass = new(Popups.PayTable, Popups.PayTableTitle, Heading: new(0xFFF0C868), Ground: new(0xFF160C54))
    {
        Card = Popups.Card,
        Knob = Popups.Knob,
    };

    private static FeatureRow BallDrop(AstroluneModel model)
    {
        var kinds = model.Vases.CountBy(factor => factor).Select(kind => $"{kind.Value} of ×{kind.Key}");
        return new("Moonfall", $"Then the pool is multiplied by one of these vases, all equally likely: {string.Join(", ", kinds)}.", Moonfall.Icon);
    }
}

public sealed class Astrolune_GameModeLoadingUI() : GameModeLoadingUI(
    HintTextConfig.GetRandomHint(),
    new LoadingBar(Loading.Track, Loading.Moonlight),
    [new Backdrop(Content.Get<Sprite>(Loading.Hall)), new Image(Loading.Cast) { Y = -70 }, new Image(Loading.Logo) { Y = 330, Scale = 0.94f }])
{
    private static readonly Astrolune_LoadingHintText HintTextConfig = new();

    protected internal override void OnOpen()
    {
        base.OnOpen();
        Sentence.Text = HintTextConfig.GetRandomHint();
    }
}

public sealed class Astrolune_LoadingHintText : ConfigSO
{
    private readonly string[] hints =
    [
        "Stars fill the pool, and the falling moon multiplies it",
        "Comets and moons open the dome for free spins",
        "A moon that starts free spins waxes, and stays wild",
        "The sun stands for every symbol that pays",
    ];

    public string GetRandomHint() => hints.GetRandomElement();
}
