/*
 * Feeds a sample of JSON through a record and back, and fails if something in the sample does not
 * come out again. Each case names a record type and a sample; the theory reads the sample into
 * that type, writes the result and hands both trees to AssertHolds, which descends them together.
 * The comparison runs from the sample to the output, so the output may hold more than the sample.
 * The last test leaves this path and checks how one record answers a lookup when its list is
 * incomplete.
 */
using System.Text.Json.Nodes;

namespace Server.Tests;

/// <summary>Checks that the records of each group of machines read and write the JSON keys that are special to its responses.</summary>
public class MachineRecordTests
{
    /// <summary>
    /// To cover a key, put it into the sample of its record. Zero and empty values count too:
    /// "tiketPrizeValue":0 and "totalBonusAmount":"" have to be written, not left out. The GRAND
    /// jackpot of thirty digits is far beyond the range of long and must still come back digit for
    /// digit. Samples must not contain null, because JsonNode represents it as a null reference and
    /// AssertHolds calls a method on each node of the sample.
    /// </summary>
    [Theory]
    [InlineData(typeof(Protocol.SlotGroup3.SlotGroup3_MachineDataStart), """
        {"wheelSymbols":[{"id":"COIN_1","values":["50","winall"]}],"lastSpinResult":{"viewReels":[[18,4],[5,20]],"winAmount":"1200",
         "winLines":[{"icons":[5,6,7]}],"goldLockBonus":true,"goldLockPick":5,"currentGoldLockPick":2}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup3.Dustridge_MachineStartBonusGameData), """
        {"goldLockPick":4,"wheelGoldLockValues":[{"id":"BRONZE","values":[50,100]}]}
        """)]
    [InlineData(typeof(Protocol.SlotGroup3.Dustridge_MachineDataPlayBonusGame), """
        {"featureStates":[{"featureType":"GOLD_LOCK_BONUS","values":[{"name":"GOLD","value":300}]}],"totalGoldLockPick":1,"totalBonusAmount":""}
        """)]
    [InlineData(typeof(Protocol.SlotGroup4.SlotGroup4_MachineDataStart), """
        {"jackpot":{"MINI":10,"MINOR":25,"MAJOR":100,"MEGA":1000},"payLine":[{"id":1,"payLine":[5,6,7,8,9],"color":"#FFD83D"}],
         "lastSpinResult":{"flagFreeSpin":true,"bonusGameCompleted":true,"freeSpins":4,"totalFreeSpins":6,"freeSpinAmount":9000}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup4.Starwend_MachinePlayBonusGameData), """
        {"winAmount":12000,"freeSpin":2,"isCompleteCoinGarb":true,"stickyData":[{"position":3,"id":12,"multiplier":1.5}],
         "modifyData":[{}],"betInfo":{"lastBet":10000}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup5.SlotGroup5_MachineDataStart), """
        {"lastSpinResult":{"symbolReward":14000,"totalBet":10000,"winLines":[{"icons":[0,6,12]}],
         "features":[{"triggerId":-1,"triggerType":"MINI","value":"50000","targetType":"JACKPOT_RUSH"}]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup6.SlotGroup6_MachineDataStart), """
        {"jackpotPrize":{"MINI":20,"MAJOR":100,"GRAND":500},"payLine":[{"id":1,"payLine":[0,1,2,3,4]}],
         "lastSpinResult":{"freeSpinsAmount":"700","averageBet":"15000","bingoBoard":[[1,16],[2,17]]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup6.SlotGroup6_MachineDataSpin), """
        {"spinResult":{"freeSpinAmount":"700","features":[{"name":"BINGO_NUMBER","position":4,"value":17}],
         "featureStates":{"tiketPrizeValue":21,"progressTreasureBonus":5,"pollPrize":"880","treasureBonus":true,"bingo":true,
          "bingoBoardValue":[{"name":"BINGO_NUMBER","position":6,"value":17}],"winBingo":[[5,6,7,8,9]]},
         "newBingoBoard":[[3,20]],"newFeatureStates":{"tiketPrizeValue":0}}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup6.QuetzoraTreasurePlayBonusResponse), """
        {"treasureBonusValue":[{"name":"MINI","value":"200000"}],"treasureTotalPick":3,"treasurePickCurrent":1,"treasureBonusPrize":"200000"}
        """)]
    [InlineData(typeof(Protocol.SlotGroup7.SlotGroup7_MachineDataStart), """
        {"miniGameThreshold":50000,"lastSpinResult":{"hasEnterMiniGame":true,"bonusGameCompleted":true,"freeSpins":-1}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup7.MiniGame_7_1_PlayGameMachineData), """
        {"machine":{"roundIndex":2,"listItem":[{"itemIndex":4,"active":true,"flip":1}],
         "floorInfo":[{"floorIndex":1,"multiply":2,"matchItems":3}],"isFinal":true,"winAmount":60000}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup8.SlotGroup8_MachineDataStart), """
        {"jackpot":{"mini":5,"minor":15,"major":40,"grand":150,"progressiveJackpot":330},
         "lastSpinResult":{"features":[{"name":"COL_DICE","position":7}],"featureStates":{"colDice":{"col1":2,"col5":1},
          "spinTurn":10,"bonusTurn":true,"freeSpins":3,"totalFreeSpins":5,"freeSpinsAmount":4000,"featureFreeSpin":true}}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup9.SlotGroup9_MachineDataStart), """
        {"jackpot":{"MINI":8,"MINOR":15,"MAJOR":30,"MAXI":60,"MEGA":300},"lastSpinResult":{"flagFreeSpin":true,"repeatWin":10000,
         "freeSpinQueue":[{"freeSpins":8,"totalFreeSpins":8,"repeatWin":25000,"freeSpinAmount":0}]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup9.Fjordhelm_MachineStartBonusGameData), """
        {"totalBet":10000,"jackpot":{"MINI":80000,"MAXI":600000},"bonusSymbols":[{"position":27,"value":-1}]}
        """)]
    [InlineData(typeof(Protocol.SlotGroup10.SlotGroup10_MachineDataSpin), """
        {"spinResult":{"viewReels":[[3,3,3]],"winLines":[{"icons":[0,1,2]}],"lastBet":10000,"poolPrize":9100,"bonusGame":true}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup10.Triplume_MachineStartBonusGameData), """
        {"totalBet":10000,"wheelReward":{"BLUE":["8"],"RED":["15"],"YELLOW":["25"],"JACKPOT":["MINI","GRAND"]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup11.SlotGroup11_MachineDataSpin), """
        {"jackpot":{"mini":5,"grand":150,"progressiveJackpot":30},"spinResult":{"winType":"BIG_WIN","restoredIconsIndexes":[2]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup11.Mellowpaw_MachineStartBonusGameData), """
        {"freeSpin":0,"freeSpin2":3,"viewReels2":[[13,0,0]],"stickyData2":[{"position":0,"id":13,"multiplier":0.5}],"modifyData2":[{}]}
        """)]
    [InlineData(typeof(Protocol.SlotGroup12.SlotGroup12_MachineDataStart), """
        {"jackpot":{"MINI":5,"MINOR":10,"MAJOR":15,"GRAND":30,"SUPER":100},"lastSpinResult":{"winAmount":"500","totalBet":"10000",
         "features":[{"name":"SYMBOL_BONUS","position":9,"value":500}],"featureStates":{"freeSpinsAmount":7,"averageBet":12000,
          "progressBonus":[{"name":"PROGRESS","value":49}],"bonusGame":true,"bonusGameCompleted":true,"bonusType":"SUPER"}}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup13.SlotGroup13_MachineDataStart), """
        {"jackpot":{"cross":30,"around":10,"grid":150,"all":2000},
         "lastSpinResult":{"miniGameType":"MINI_GAME_2","specialPrizeState":[{"id":14,"state":2}]}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup13.Dealstorm_MachineStartBonusGameData), """
        {"modifyData":[{"position":7,"id":18,"affectedData":[2,6,8]}],"isGetJackpot":true,"isCompleteCoinGarb":true,"curRewardBonus":90000}
        """)]
    [InlineData(typeof(Protocol.SlotGroup15.SlotGroup15_MachineDataStart), """
        {"jackpot":{"MINI":"20","GRAND":"123456789012345678901234567890"},"lastSpinResult":{"bonusGame":true,
         "featureStates":{"freeSpinsBonus":true,"freeSpinsAmount":5,"bonusGame":true,"bonusGameAmount":750000,"bonusRank":2}}}
        """)]
    [InlineData(typeof(Protocol.SlotGroup16.Cavernlux_MachinePlayMiniGameData), """
        {"spinResult":{"winAmount":2000,"winTotalAmount":5000,"featureStates":{"freeSpins":true,"multiplierPrize":4,"bonusGame":true,
         "bonusFreeSpins":1,"totalBonusFreeSpins":9,"bonusFreeSpinsAmount":5000}}}
        """)]
    public void JsonKeys_SurviveRoundTrip(Type record, string sent)
    {
        // The type is known only at run time, as an argument of the test, so the generic Json.Read
        // does not fit here and Json.Options has to be passed explicitly.
        object? read = System.Text.Json.JsonSerializer.Deserialize(sent, record, Json.Options);
        // The expected tree is parsed from the text itself, not taken from the record, so a key
        // that gets lost on reading is still looked for in the output.
        AssertHolds(JsonNode.Parse(sent)!, JsonNode.Parse(Json.Write(read)));
    }

    /// <summary>
    /// Two different gaps must give the same answer: id 13 has no entry in the list, and id 15 has
    /// an entry without "state". Id 14 has state 2, so the stages of 13, 14 and 15 are 0, 2 and 0.
    /// </summary>
    [Fact]
    public void SpecialPrizeMissingOrWithoutState_IsReadAsStateZero()
    {
        var spin = Json.Read<Protocol.SlotGroup13.SpinResult>("""{"specialPrizeState":[{"id":14,"state":2},{"id":15}]}""");
        Assert.Equal([0, 2, 0], new[] { 13, 14, 15 }.Select(spin.StageOf));
    }

    /// <summary>
    /// Looks up the place in the output that matches each node of the sample: by name in an object,
    /// so the order of keys is free, and by index in an array, so the order of items counts. If the
    /// output has too few items, the index throws and Assert.All reports that item as failed.
    /// </summary>
    private static void AssertHolds(JsonNode sent, JsonNode? written)
    {
        // A key that is absent and a key written as null both arrive here as a null reference.
        // GetPath names the place in the message, for example $.lastSpinResult.winAmount.
        Assert.True(written != null, $"{sent.GetPath()} is lost");
        // Objects and arrays pass the check on to their children, so the {} in "modifyData":[{}]
        // asks for no more than an item at index 0 that is not null. Leaves are compared as text
        // without quotes: the string "1200" equals the number 1200, but 1.5 does not equal 1.50.
        if (sent is JsonObject keys)
            Assert.All(keys, key => AssertHolds(key.Value!, written[key.Key]));
        else if (sent is JsonArray items)
            Assert.All(items, (item, index) => AssertHolds(item!, written[index]));
        else
            Assert.Equal(sent.ToString(), written.ToString());
    }
}
