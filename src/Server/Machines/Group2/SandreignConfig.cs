using Protocol.Models;
using Server.Features;
using static Protocol.SlotGroup2.Sandreign_Constants;

namespace Server.Machines.Group2;

/// <summary>
/// The price and the grand as the model has them, for whoever shows them without entering the machine. Inside it the model itself counts,
/// which start-game brings.
/// </summary>
internal sealed class SandreignConfig(Casino casino) : ServerFeature
{
    public override void AddToConfigs(Dictionary<string, object[]> configs) =>
        configs[ConfigKeys.Slot2_1] = casino.Find(GameId)?.Model is SandreignModel model
            ? [new ConfigSlot2_1Data { MiniGameScalePurchase = model.Price, GrandPoolScale = model.Jackpot(GRAND).Bets }]
            : [];
}
