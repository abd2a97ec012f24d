using System.Runtime.CompilerServices;
using Slot.Lobby;

namespace Soak;

/// <summary>Finds leaks within one run of the program, by counting objects while the game is at rest.</summary>
internal sealed class LeakCheck(Headless headless, PlayLog playLog)
{
    /// <summary>How many times a collection may grow without shrinking in between. Pools and caches fill up in fewer steps.</summary>
    private const int MaxRises = 12;

    private const int Recounts = 8;
    private const float SecondsBetweenCounts = 1.3f;

    private readonly Dictionary<(bool InLobby, string Kind), (int First, int Last, int Rises)> trends = [];
    private readonly HashSet<(string PlayerId, string GameId)> visited = [];
    private Dictionary<string, int>? freshLobby;

    /// <summary>Called when the player has entered a machine. The game may keep something for each, such as the last bet.</summary>
    public void AddVisit(BaseGameModeController machine) => visited.Add((UserService.UserData.Id, machine.GameModeConfigData.id));

    /// <summary>Checks that the lobby holds nothing more than at first. It counts several times, so that short-lived objects drop out.</summary>
    public void InLobby()
    {
        freshLobby ??= FreshLobby();
        var heap = new Heap(headless.Stage);
        var surplus = Surplus(heap);
        for (int recount = 0; recount < Recounts && surplus.Count > 0; recount++)
        {
            headless.Advance(SecondsBetweenCounts * (recount + 1)); // longer each time, to outlast the pause before a retry
            surplus = [.. Surplus(heap = new(headless.Stage)).IntersectBy(surplus.Select(kind => kind.Key), kind => kind.Key)];
        }
        if (!GameState.IsAtRest)
            return; // a notice has opened meanwhile, such as after a late sign-out: the next rest is checked instead
        foreach (var kind in surplus)
            playLog.Report(Defect.LeftBehind,
                $"{kind.Count()} x {kind.Key} in the lobby instead of {AtFirst(kind.Key)}; reference chain: {heap.PathTo(kind.Last())}");
        FollowTrends(heap, inLobby: true);
    }

    /// <summary>Checks, at an idle machine, that no collection grows again and again.</summary>
    public void AtMachine() => FollowTrends(new(headless.Stage), inLobby: false);

    /// <summary>
    /// Returns the objects that must be gone once their scene or view is left, by kind. Cached views and the lobby's own content are excluded:
    /// <see cref="FollowTrends"/> checks those.
    /// </summary>
    private static IEnumerable<IGrouping<string, object>> MustBeGone(Heap heap) =>
        from it in heap.Objects from kind in KindsOf(it, heap) group it by kind;

    private static IEnumerable<string> KindsOf(object it, Heap heap) => it switch
    {
        Actor { Exists: false } actor when IsFirstDead(heap, actor) => [$"destroyed {actor}"],
        Actor actor when IsBesideLobby(actor) => [$"live {actor.GetType().Name}"],
        IAsyncStateMachine flow when !IsRunInLobby(heap, flow) => [$"flow {Heap.NameOf(flow.GetType())}"],
        Holds { Any: true } holds => holds.ToString().Split(", ").Select(holder => $"hold of {holder}"),
        Voice { IsPlaying: true } voice => [voice.Loops ? "looping sound" : "sound"],
        ITuple and [Actor owner, Delegate, Delegate] when IsBesideLobby(owner) => [$"listening {owner.GetType().Name}"],
        _ => [],
    };

    private static bool IsBesideLobby(Actor actor) => actor.IsLive && actor.Find<MainMenu>() == null;

    /// <summary>Whether the flow belongs to a part of the lobby, such as a moving button of the dock. Such flows come and go.</summary>
    private static bool IsRunInLobby(Heap heap, object flow) =>
        heap.ChainTo(flow).OfType<Actor>().First() is { Exists: true } holder && holder.Find<MainMenu>() != null;

    /// <summary>Whether no other destroyed actor keeps this one alive. Only the first one of a chain is reported.</summary>
    private static bool IsFirstDead(Heap heap, Actor dead) => !heap.ChainTo(dead).Skip(1).Any(holder => holder is Actor { Exists: false });

    private List<IGrouping<string, object>> Surplus(Heap heap) => [.. MustBeGone(heap).Where(kind => kind.Count() > AtFirst(kind.Key))];

    private int AtFirst(string kind) => freshLobby!.GetValueOrDefault(kind);

    private Dictionary<string, int> FreshLobby()
    {
        Dictionary<string, int> most = [];
        for (int count = 0; count < Recounts; count++)
        {
            headless.Advance(SecondsBetweenCounts);
            foreach (var kind in MustBeGone(new(headless.Stage)).Where(kind => kind.First() is not Actor { Exists: false }))
                most[kind.Key] = Math.Max(most.GetValueOrDefault(kind.Key), kind.Count());
        }
        return most;
    }

    /// <summary>
    /// Reports collections that grow again and again without ever shrinking, unless they have gained no more than one item for each machine that was
    /// visited.
    /// </summary>
    private void FollowTrends(Heap heap, bool inLobby)
    {
        playLog.See("objects counted");
        var kinds = heap.Sizes().ToLookup(size => size.Kind);
        foreach (string kind in kinds.Select(it => it.Key).Union(trends.Keys.Select(key => key.Kind)).ToList())
        {
            int count = kinds[kind].Sum(size => size.Count);
            if (!trends.TryGetValue((inLobby, kind), out var trend) || count < trend.Last)
                trend = (count, count, 0);
            else if (count > trend.Last)
                trend = (trend.First, count, trend.Rises + 1);
            trends[(inLobby, kind)] = trend;
            if (trend.Rises > MaxRises && count - trend.First > visited.Count)
                playLog.Report(Defect.LeftBehind,
                    $"{count} x {kind}, and still growing; reference chain: {heap.PathTo(kinds[kind].MaxBy(size => size.Count).Holder)}");
        }
    }
}
