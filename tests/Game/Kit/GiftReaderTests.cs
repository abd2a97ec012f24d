using Protocol.SlotGroup5;
using Slot.Kit;
using static Protocol.SlotGroup5.FeatureConstants;

namespace Slot.Tests.Kit;

public sealed class GiftReaderTests
{
    [Fact]
    public void Features_AreListedByColumnWithOnlyLastOneOfEachCell()
    {
        const string Huge = "123456789012345678901234567890";
        var wins = GiftReader.Result(new SpinResult
        {
            ViewReels = [[3, 3, 3], [3, 3, 3]],
            WinAmount = 5,
            FreeSpinAmount = LargeNumber.Parse(Huge) + 1000,
            FreeSpins = 0,
            TotalFreeSpins = 8,
            Features =
            [
                On(1, FEATURE_SYMBOL_SANTA_GIFT, Huge), On(3, FEATURE_SYMBOL_SANTA_GIFT, "20"), On(6, FEATURE_SYMBOL_SANTA_GIFT, "99"),
                On(2, FEATURE_SYMBOL_SANTA_GIFT, "99"), On(2, FEATURE_SANTA_GIFT, "0"),
                On(-1, FEATURE_TYPE_JACKPOT_RUSH, "300", "MINOR"), On(-1, FEATURE_TYPE_JACKPOT_RUSH, "99", "MINI"),
            ],
        }).Wins;

        Assert.Equal([new(3, 20), new(1, LargeNumber.Parse(Huge))], wins.Gifts);
        Assert.Equal([2], wins.Scatters);
        Assert.Equal(new("MINOR", 300), wins.Jackpot);
        Assert.Equal((LargeNumber)675, wins.WonBefore);

        static Feature On(int position, string type, string value, string tier = "") =>
            new() { TriggerId = position, TargetType = type, Value = value, TriggerType = tier };
    }
}
