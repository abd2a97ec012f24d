using Protocol.Models;
using Server.Features;
using static Protocol.SlotGroup2.Sandreign_Constants;

namespace Server.Machines.Group2;

/// <summary>The price and the grand that the game shows come from the model that is played, so the two cannot differ.</summary>
internal sealed class SandreignConfig(Casino casino) : ServerFeature
{
    public override void AddToConfigs(Dictionary<string, object[]> configs) =>
        configs[ConfigKeys.Slot2_1] = casino.Find(GameId)?.Model is SandreignModel model
            ? [new ConfigSlot2_1Data { MiniGameScalePurchase = model.Price, GrandPoolScale = model.Jackpot(GRAND).Bets }]
            : [];
}
