using Slot.Kit;

namespace Playtesting.Touring;

/// <summary>The last stops of the tour: every machine of the lobby, while it shows a win.</summary>
internal static class MachineRound
{
    private const float EntryTimeout = 300;

    public static IEnumerable<Stop> Stops(StagedChance chance) =>
        Shipped.Machines.Select(row => new Stop(row.bundleLabel, game => Play(game, new(game.Sandbox, row.id, chance))));

    private static void Play(Playtest game, Staging staging)
    {
        game.ReturnToLobby();
        game.Headless.Finish(staging.Enter(), EntryTimeout);
        game.AdvanceUntil(() => Staging.IsIdle);
        staging.Spin(Outcomes.Wins(from: 3, below: 10));
        game.AdvanceUntil(() => Staging.Machine.GameModeState == EGameModeState.ShowWin);
        game.Headless.Advance(1.7f); // until all winning symbols are shown, and the player's level can be read again
    }
}
