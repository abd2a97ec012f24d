using System.Runtime.CompilerServices;
using Slot.Lobby;

namespace Soak;

/// <summary>Finds what is left behind in one start of the program, by counting while the game rests.</summary>
internal sealed class Census(Headless headless, Diary diary)
{
    /// <summary>Pools and caches fill up in fewer steps than this.</summary>
    private const int MostRises = 12;

    private const int Recounts = 8;
    private const float SecondsBetweenCounts = 1.3f;

    private readonly Dictionary<(bool InLobby, string Kind), (int Count, int Rises)> trends = [];
    private Dictionary<string, int>? freshLobby;

    /// <summary>The lobby may hold nothing that it did not hold at first. What comes and goes by itself is gone in one of the recounts.</summary>
    public void InLobby()
    {
        freshLobby ??= FreshLobby();
        var heap = new Heap(headless.Stage);
        var surplus = Surplus(heap);
        for (int recount = 0; recount < Recounts && surplus.Count > 0; recount++)
        {
            headless.Pass(SecondsBetweenCounts);
            surplus = [.. Surplus(heap = new(headless.Stage)).IntersectBy(surplus.Select(kind => kind.Key), kind => kind.Key)];
        }
        foreach (var kind in surplus)
            diary.Find(Fault.LeftBehind, $"{kind.Count()} x {kind.Key}, at first {AtFirst(kind.Key)}: {heap.WayTo(kind.Last())}");
        FollowTrends(heap, inLobby: true);
    }

    public void AtMachine() => FollowTrends(new(headless.Stage), inLobby: false);

    /// <summary>
    /// What has to end when its place is left. Closed views that wait for their next use are not among it. Nor is what the lobby
    /// itself shows, which changes with the player's history: for these two, the trends must do.
    /// </summary>
    private static IEnumerable<IGrouping<string, object>> Mortals(Heap heap) =>
        from it in heap.Objects from kind in KindsOf(it, heap) group it by kind;

    private static IEnumerable<string> KindsOf(object it, Heap heap) => it switch
    {
        Actor { Exists: false } actor when IsFirstDead(heap, actor) => [$"destroyed {actor}"],
        Actor actor when IsBesideLobby(actor) => [$"live {actor.GetType().Name}"],
        IAsyncStateMachine flow => [$"flow {Heap.NameOf(flow.GetType())}"],
        Holds { Any: true } holds => holds.ToString().Split(", ").Select(holder => $"hold of {holder}"),
        Voice { IsPlaying: true } voice => [voice.Loops ? "looping sound" : "sound"],
        ITuple and [Actor owner, Delegate, Delegate] when IsBesideLobby(owner) => [$"listening {owner.GetType().Name}"],
        _ => [],
    };

    private static bool IsBesideLobby(Actor actor) => actor.IsLive && actor.Find<MainMenu>() == null;

    /// <summary>What hangs on it need not be told as well.</summary>
    private static bool IsFirstDead(Heap heap, Actor dead) => !heap.ChainTo(dead).Skip(1).Any(holder => holder is Actor { Exists: false });

    private List<IGrouping<string, object>> Surplus(Heap heap) => [.. Mortals(heap).Where(kind => kind.Count() > AtFirst(kind.Key))];

    private int AtFirst(string kind) => freshLobby!.GetValueOrDefault(kind);

    private Dictionary<string, int> FreshLobby()
    {
        Dictionary<string, int> most = [];
        for (int count = 0; count < Recounts; count++)
        {
            headless.Pass(SecondsBetweenCounts);
            foreach (var kind in Mortals(new(headless.Stage)).Where(kind => kind.First() is not Actor { Exists: false }))
                most[kind.Key] = Math.Max(most.GetValueOrDefault(kind.Key), kind.Count());
        }
        return most;
    }

    /// <summary>Nothing that is able to grow may rise again and again without ever falling.</summary>
    private void FollowTrends(Heap heap, bool inLobby)
    {
        diary.See("objects counted");
        var kinds = heap.Sizes().ToLookup(size => size.Kind);
        foreach (string kind in kinds.Select(it => it.Key).Union(trends.Keys.Select(key => key.Kind)).ToList())
        {
            var (before, rises) = trends.GetValueOrDefault((inLobby, kind));
            int count = kinds[kind].Sum(size => size.Count);
            rises = count < before ? 0 : count > before ? rises + 1 : rises;
            trends[(inLobby, kind)] = (count, rises);
            if (rises > MostRises)
                diary.Find(Fault.LeftBehind, $"{count} x {kind}, and ever more: {heap.WayTo(kinds[kind].MaxBy(size => size.Count).Holder)}");
        }
    }
}
