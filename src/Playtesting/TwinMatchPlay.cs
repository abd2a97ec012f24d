using Slot.MiniGames;

namespace Playtesting;

public static class TwinMatchPlay
{
    /// <summary>Random numbers that deal equal cards side by side: four coin pairs, the Major jackpot's, and one that triples the prize.</summary>
    public static int[] SortedDeal => [85, 3, .. new int[11]];

    /// <summary>Taps the cards at these positions, each as soon as it can be picked.</summary>
    public static void PickCards(this Headless screen, params int[] positions)
    {
        foreach (int position in positions)
        {
            var card = screen.FindLive<GameController_TwinMatch>()!.Cards[position];
            screen.AdvanceUntil(() => card.Button.Interactable && screen.FindLive<PondScroll>() == null, what: $"card {position} to be available");
            screen.Tap(card);
            screen.Advance(0.1f);
        }
    }
}
