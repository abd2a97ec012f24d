using Protocol.SlotGroup6;
using Slot.Kit;
using static Slot.Machines.Quetzora.Quetzora.AudioClip;
using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>A totem of the treasure game. When the player picks it, it bursts and shows a prize.</summary>
public sealed class QuetzoraTotemItem : Node
{
    private const float RevealSeconds = 0.05f, GreetSeconds = 0.2f, GreetScale = 1.2f, PrizeSeconds = 0.3f;
    private const int Shards = 12;

    private readonly Skeleton totem;
    private readonly Image hoard = new(Altar.Hoard) { Y = -64 };
    private readonly Image jackpotLabel = new() { Y = 40 };
    private readonly TextSprite prizeText = new(Digits.Gold) { Y = -40, MaxWidth = 190 };
    private readonly Node prize;
    private readonly Emitter shards = new(new(Content.Get<Sprite>(Altar.Shard))
    {
        Life = (0.6f, 1.1f), Direction = (20, 160), Speed = (350, 800), Gravity = 1500, Scale = (0.5f, 1.3f), Spin = (-500, 500),
        ScaleOverLife = OverLife.EndSoftly,
    }, Stage.Current.GameTime, maxParticles: Shards)
    {
        PlaysWhenEnabled = false, Y = 60,
    };

    public QuetzoraTotemItem(int index)
    {
        totem = new(Altar.Totem(index));
        totem.CueReached.Listen(this, _ => shards.Burst(Shards));
        Size = new(200, 375);
        With = [Button];
        Children = [totem, prize = new() { Children = [hoard, Words = new() { Y = 14, Children = [prizeText, jackpotLabel] }] }, shards];
    }

    public Button Button { get; } = new();

    /// <summary>The amount of the prize, and the name of the jackpot if it is one.</summary>
    public Node Words { get; }

    public bool IsOpen { get; private set; }

    /// <summary>Raised when the totem has burst and shows a jackpot, with the jackpot's name and the prize.</summary>
    public Signal<TreasureBonusValue> JackpotFound { get; } = new();

    public bool HasJackpot => IsOpen && jackpotLabel.Active;

    public void ResetVisualState()
    {
        IsOpen = false;
        Scale = 0;
        prize.Active = false;
        totem.Active = true;
        totem.Reset();
        totem.Loop("Idle").Time = 0.6f * SiblingIndex;
    }

    /// <summary>Shows the totem already open, with its prize.</summary>
    public void ShowOpen(TreasureBonusValue value)
    {
        SetTotemPrizeValue(value);
        totem.Active = false;
    }

    public Flow VisualizeTotemAsync() => ScaleTo(1, GameSeconds(RevealSeconds), Ease.OutBack);

    /// <summary>Makes the totem grow and shrink once, to invite the player to pick it.</summary>
    public async Flow ScaleUpAndDownAsync()
    {
        await ScaleTo(GreetScale, GameSeconds(GreetSeconds), Ease.Linear);
        await ScaleTo(1, GameSeconds(GreetSeconds), Ease.Linear);
    }

    /// <summary>Makes the totem tremble. Shown while the server's response is awaited.</summary>
    public void Tremble() => totem.Loop("Win");

    public void CalmDown() => totem.Loop("Idle");

    /// <summary>Makes a closed totem shake its head once, for joy about another one.</summary>
    public async Flow Rejoice()
    {
        await totem.Play("Win_fast");
        if (totem.Current() is { IsComplete: true })
            totem.Loop("Idle");
    }

    public async Flow Burst(TreasureBonusValue value)
    {
        UiSound.Play(PICK_TREASURE_BONUS_GAME);
        await totem.Play("Burst");
        ShowOpen(value);
        if (HasJackpot)
        {
            UiSound.Play(SoundOf(value.Name));
            JackpotFound.Raise(value);
        }
        prize.Scale = 0;
        await prize.ScaleTo(1, GameSeconds(PrizeSeconds), Ease.OutBack);
    }

    private static string SoundOf(string jackpot) => jackpot switch
    {
        "GRAND" => MainSoundDefine.AudioClip.GRAND_JACKPOT,
        "MAJOR" => MainSoundDefine.AudioClip.MAJOR_JACKPOT,
        _ => MainSoundDefine.AudioClip.MINI_JACKPOT,
    };

    private void SetTotemPrizeValue(TreasureBonusValue value)
    {
        IsOpen = true;
        prize.Active = true;
        prizeText.SetAmount(new(value.Value), AmountFormat.Short(1));
        jackpotLabel.Active = value.Name != "";
        if (jackpotLabel.Active)
            jackpotLabel.Sprite = Content.Get<Sprite>(Jackpot.Label(value.Name));
    }
}
