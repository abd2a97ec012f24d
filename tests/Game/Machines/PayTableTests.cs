using Protocol.Models;
using Server.Machines;
using Slot.Machines.Astrolune;
using Slot.Machines.Cavernlux;
using Slot.Machines.Dealstorm;
using Slot.Machines.Dustridge;
using Slot.Machines.Ghoulmarch;
using Slot.Machines.Glacemint;
using Slot.Machines.Halvenmoor;
using Slot.Machines.Herdrush;
using Slot.Machines.Mellowpaw;
using Slot.Machines.Olymvar;
using Slot.Machines.Quetzora;
using Slot.Machines.Sandreign;
using Slot.Machines.Snowglade;
using Slot.Machines.Starwend;
using Slot.Machines.Sugarvale;
using Slot.Machines.Triplume;
using static Protocol.SlotGroup2.Sandreign_Constants;

namespace Slot.Tests.Machines;

/// <summary>Changes numbers of a machine's model that are easily confused, and checks that its pay table tells each in its place.</summary>
public sealed class PayTableTests : GameTest
{
    private static readonly Casino Casino = new();

    private static readonly Dictionary<string, (Func<MachineModel, Node> Create, string[] Rules)> Tables = new()
    {
        ["astrolune"] = (
            model => new Astrolune_PayTable((AstroluneModel)model with { Vases = [5, 5, 5, 8] }),
            ["3 of ×5, 1 of ×8"]),
        ["cavernlux"] = (
            model => new Cavernlux_PayTable((CavernluxModel)model with { Multipliers = [1, 5], FreeMultipliers = [3, 7] }),
            ["a paid chain pay ×1, ×5.", "In free spins they pay ×3, ×7."]),
        ["dealstorm"] = (
            model => new Dealstorm_GameRulesPopup(WithFirstChips((DealstormModel)model, small: 4, tall: 9)),
            ["the small board with 4 chips", "the tall one with 9"]),
        ["dustridge"] = (
            model => new Dustridge_PayTable((DustridgeModel)model with { Picks = [7, 9] }),
            ["give 7 or 9 picks"]),
        ["ghoulmarch"] = (
            model => new Ghoulmarch_GameRulesPopup((GhoulmarchModel)model with { FreeSpins = new(4, Spins: 9, NeededForMore: 2, MoreSpins: 3) }),
            ["4 or more anywhere give 9 free spins", "2 or more during the free spins give 3 more"]),
        ["glacemint"] = (
            model => new Glacemint_GameRulesPopup((GlacemintModel)model with { Runs = [new(6, WildReels: 4, ""), new(7, 3, ""), new(8, 2, "")] }),
            ["6 spins with 4 wild reels, 7 with 3, or 8 with 2"]),
        ["halvenmoor"] = (
            model => new Halvenmoor_PayTable((HalvenmoorModel)model with { FreeSpins = 9, ExtraSpins = 3, TowerCoins = 4, SuperFlipCoins = 7 }),
            ["bring 9 free spins, or 3 more", "begins with 4 coins", "has 7 coins"]),
        ["herdrush"] = (
            model => new Herdrush_PayTable((HerdrushModel)model with { FreeSpins = 9, ExtraSpins = 3 }),
            ["give 9 free spins", "give 3 more"]),
        ["mellowpaw"] = (
            model => new Mellowpaw_GameRulesPopup((MellowpawModel)model with { FreeSpins = new(Needed: 4, Spins: 9, MoreSpins: 3) }),
            ["4 or more cushions anywhere give 9 free spins", "give 3 more"]),
        ["olymvar"] = (
            model => new Olymvar_PayTable((OlymvarModel)model with { Pots = [2, 5, 7] }),
            ["pick 3 pots, each holding 2 to 7"]),
        ["quetzora"] = (
            model => new Quetzora_PayTable((QuetzoraModel)model with { Balls = new(OneIn: 5, SpecialOneIn: 12, SpecialPoints: 7, TreasureCells: 3) }),
            ["One spin in 5 brings a ball", "One ball in 12 is special", "adds 7", "has 3 golden numbers"]),
        ["sandreign"] = (
            model => new Sandreign_PayTable(WithUrns((SandreignModel)model, coins: 3, urns: 1)),
            ["25% of what lands are urns"]),
        ["snowglade"] = (
            model => new Snowglade_GameRulesPopup(WithGifts((Group5Model)model)),
            ["Every gift pays 3 to 4 times your bet", "on reels 1 and 4 bring 17 free spins", "drawn at the start: 2 to 7 times your bet"]),
        ["starwend"] = (
            model => new Starwend_GameRulesPopup(WithRockets((StarwendModel)model, leftOneIn: 7, rightOneIn: 9)),
            ["1 wild in 7 launches the left rocket", "1 wild in 9 launches the right rocket"]),
        ["sugarvale"] = (
            model => new Sugarvale_GameRulesPopup(WithSweets(WithWhisks((SugarvaleModel)model, oneIn: 40, oneInFree: 4), lowest: 1.5, highest: 2.5)),
            ["×1.5 to 2.5", "lands in 1 of 40 spins", "1 spin in 4 brings another"]),
        ["triplume"] = (
            model => new Triplume_PayTable((TriplumeModel)model with { Wheel = new(Blue: [2, 3], Red: [4, 5], Yellow: [6, 7]) }),
            ["blue feathers pay 2 or 3 times", "red feathers pay 4 or 5 times", "yellow feathers pay 6 or 7 times"]),
    };

    public static TheoryData<string> Machines => [.. Tables.Keys];

    [Theory, MemberData(nameof(Machines))]
    public void PayTable_TellsChangedNumbersOfModel(string label)
    {
        string id = Shipped.Machines.Single(row => row.bundleLabel == label).id;
        var staging = new Staging(Sandbox, id);
        Game.ReachLobby();
        Headless.Finish(staging.Enter());
        var (create, rules) = Tables[label];
        string text = string.Join(' ', create(Casino.Find(id)!.Model).FindAll<Writing>().Select(writing => writing.Text));
        Assert.All(rules, rule => Assert.Contains(rule, text));
    }

    private static DealstormModel WithFirstChips(DealstormModel model, int small, int tall) =>
        model with { Small = model.Small with { FirstChips = small }, Tall = model.Tall with { FirstChips = tall } };

    private static Group5Model WithGifts(Group5Model model)
    {
        int unit = model.Unit;
        return model with
        {
            Gifts = model.Gifts with { Value = new([3 * unit, 4 * unit], [1, 1]), ValueInRun = new([2 * unit, 7 * unit], [1, 1]) },
            FreeSpins = model.FreeSpins with { Spins = 17 },
            Strips = new() { [MachineModel.PaidStrips] = [[model.FreeSpins.Symbol], [], [], [model.FreeSpins.Symbol], []] },
        };
    }

    private static SandreignModel WithUrns(SandreignModel model, int coins, int urns) => model with
    {
        Tomb = model.Tomb with { Prizes = [new(NormalSymbolID, Value: 10, coins), new(PowerSymbolID[0], Value: 10, urns)] },
    };

    private static StarwendModel WithRockets(StarwendModel model, int leftOneIn, int rightOneIn) =>
        model with { FreeSpins = model.FreeSpins with { OneIn = leftOneIn }, Bonus = model.Bonus with { OneIn = rightOneIn } };

    private static SugarvaleModel WithSweets(SugarvaleModel model, double lowest, double highest)
    {
        var odds = new Odds([(int)(lowest * model.Unit), (int)(highest * model.Unit)], [1, 1]);
        return model with { Prizes = [.. model.Prizes.Select(prize => prize with { Odds = odds })] };
    }

    private static SugarvaleModel WithWhisks(SugarvaleModel model, int oneIn, int oneInFree) =>
        model with { Whisk = model.Whisk with { OneIn = oneIn, OneInFree = oneInFree } };
}
