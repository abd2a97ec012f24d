using System.Collections.Concurrent;
using System.Text.Json;
using Protocol.Models;
using Server.Machines;
using Slot.Reels;

namespace Soak;

/// <summary>
/// Compares what is visible on a machine with the server's responses. It uses only what all machines have in common, so a new machine needs nothing
/// here.
/// </summary>
internal sealed class PictureCheck(PlayLog playLog, Sandbox sandbox) : Behaviour
{
    /// <summary>How many responses are remembered. It is enough for the longest bonus game and the spins before it.</summary>
    private const int Remembered = 100;

    private static readonly Casino Casino = new();

    private readonly ConcurrentQueue<string> received = [];
    private readonly List<MachineResponse> responses = [];
    private readonly Dictionary<Board, BoardCheck> boards = [];
    private AmountCheck? amounts;

    /// <summary>The response on which the machine's reels have landed.</summary>
    private MachineResponse? landed;

    private string? lastReceived;
    private bool wasReady, wasFast, wereAtRest;

    protected override void OnCreated() => sandbox.Network.ChangeResponse = body =>
    {
        received.Enqueue(body);
        return body;
    };

    protected override void OnLateUpdate()
    {
        bool isNew = ReadResponses();
        if (GameState.Machine is not { } machine || Gate.IsBusy || machine.IsLeaving || responses.Count == 0)
            return;
        var model = Casino.Find(machine.GameModeConfigData.id)!.Model;
        foreach (var board in Stage.FindAll<Board>().Where(board => board.IsLive && board.SlotGroups.Count > 0))
            boards.TryAdd(board, new(board, model, Report));
        var live = boards.Where(it => it.Key is { Exists: true, IsLive: true }).Select(it => it.Value).ToList();
        live.ForEach(board => board.Compare(responses, isNew));
        bool isReady = machine.GameModeState == EGameModeState.ReadyToSpin;
        wasFast |= machine.IsFastSpin;
        if (isReady && !wasReady)
        {
            live.ForEach(board => board.CompareAtRest(responses[^1], showsWins: !wasFast && responses.Count > 1));
            wasFast = false;
        }
        wasReady = isReady;
        bool areAtRest = live.TrueForAll(board => board.IsAtRest);
        if (landed == null || areAtRest && !wereAtRest)
            landed = responses[^1];
        wereAtRest = areAtRest;
        (amounts ??= new(model, Report)).Compare(machine, responses, landed, isNew);
    }

    /// <summary>Reads the machine's new responses, and returns whether there were any. A repeated one, after a lost response, is not new.</summary>
    private bool ReadResponses()
    {
        bool isNew = false;
        while (received.TryDequeue(out string? body))
        {
            if (body == lastReceived || !body.Contains("\"roundWin\":"))
                continue;
            lastReceived = body;
            var data = JsonDocument.Parse(body).RootElement.GetProperty("data");
            if (data.TryGetProperty("model", out _))
            {
                responses.Clear();
                boards.Clear();
                amounts = null;
                landed = null;
            }
            responses.Add(new(data));
            if (responses.Count > Remembered)
                responses.RemoveAt(1);
            isNew = true;
        }
        return isNew;
    }

    private void Report(string what) => playLog.Report(Defect.UntruePicture, $"{GameState.Machine!.GameModeConfigData.bundleLabel}: {what}");
}
