using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM10;
using SlotMachine.Core.SM10.SO.Settings;
using SlotMachine.Core.SM3;
using SlotMachine.Core.SM5;
using SlotMachine.Core.SM5.SO.Settings;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class RaggedBoardPage()
    : VariantPage<SM3_Controller>("3-4-5-4-3", "SM3: every reel has its own rows. Positions count each reel's rows from its top.")
{
    protected override CellResult[][] FirstFaces => Faces("012 3450 20413 1532 420");

    protected override float[] Moments => [0, 0.12f, 0.5f, 1.35f, 1.55f, 2.2f];

    protected override SM3_Controller CreateBoard() => new Diamond(new()
    {
        SlotTables = [3, 4, 5, 4, 3],
        Symbols = Table(AllStones),
        SlotGroupTemplate = () => new SM3_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM3_SlotSymbol()),
    })
    {
        TableAlignment = TableAlignment.Center,
    };

    protected override Flow Play() => Spin(Result("301 4251 35021 0431 251", 10, 16, 22, 18, 14));

    private sealed class Diamond(BoardSettings settings) : SM3_Controller(settings, null, new PlainWins());
}

public sealed class AnticipationPage()
    : VariantPage<SM5_Controller>("Anticipation", "SM5: after two stars each further reel runs faster, and longer.")
{
    protected override float[] Moments => [0.5f, 1.2f, 1.7f, 2.4f, 2.75f, 3.2f, 4.4f, 5.3f, 5.8f];

    protected override SM5_Controller CreateBoard() => new Teasing(new()
    {
        SlotTables = [3, 3, 3, 3, 3],
        Symbols = Table([.. AllStones, Star], id => new SM5_Symbol { Id = id, IsScatter = id == Star }),
        SlotGroupTemplate = () => new TeasingReel(),
        SlotGroupSettings = Strip(() => new SM5_SlotSymbol()),
    });

    protected override Flow Play() => Spin(Result("163 642 351 014 126", 5, 1, 14));

    private sealed class Teasing(BoardSettings settings) : SM5_Controller(settings, null, new PlainWins())
    {
        protected override void PlanStops(StopPlan plan) => plan.Anticipate(Star, needed: 2, seconds: 1.2f);
    }

    private sealed class TeasingReel : SM5_SlotGroup
    {
        public TeasingReel()
        {
            ReelFx = PlainLooks.Light(new(Side, 3 * Side), PlainLooks.Pink);
            ReelFx2 = Sparkles.Glints(new(Side, 3 * Side), rate: 24, scale: 0.5f);
        }

        public override void StopSpin() => StopSpin(MainSoundDefine.AudioClip.REWARD, Result.Any(face => face.Id == Star) ? 1 : 0.6f);

        protected override void ShowAnticipation() => SpinSpeedUp(1.8f * Speed, showEffect: true, MainSoundDefine.AudioClip.SPINNING);
    }
}

public sealed class HalfStopPage()
    : VariantPage<SM10_Controller>("A half stop", "SM10: a reel may rest between two symbols, so that none stands on the line.")
{
    protected override CellResult[][] FirstFaces => Faces("012 315 204");

    protected override float[] Moments => [0, 0.5f, 1.3f, 1.36f, 1.45f, 2, 2.84f, 3.3f, 4.8f];

    protected override SM10_Controller CreateBoard() => new Classic(new()
    {
        SlotTables = [3, 3, 3],
        Symbols = Table([.. AllStones, Blank], id => new SM10_Symbol { Id = id, IsRandom = id == Blank }),
        SlotGroupTemplate = () => new SM10_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM10_SlotSymbol()),
    })
    { Children = [new Box(PlainLooks.Gold, corner: 2) { Size = new(3.3f * Side, 4), Order = BoardOrder.Lines }] };

    protected override async Flow Play()
    {
        await Spin(Result("413 828 015"));
        await GameSeconds(1.2f);
        await Spin(Result("413 210 015", 3, 4, 5));
    }

    private sealed class Classic(BoardSettings settings) : SM10_Controller(settings, null, new PlainWins());
}
