using System.Diagnostics;
using System.Runtime.CompilerServices;
using Slot.Lobby;

namespace Playtesting;

/// <summary>Runs a <see cref="Playtesting.Sandbox"/> without a window, for tests, long runs, benchmarks and the tour.</summary>
public sealed class Playtest : IDisposable
{
    private static readonly TimeSpan HoldTimeout = TimeSpan.FromSeconds(60);

    private readonly DirectoryInfo? temporaryFolder;
    private readonly int width, height;

    /// <param name="folder">The data folder. If it is null, a temporary folder is used, and deleted at the end.</param>
    public Playtest(int width = 1920, int height = 1080, string? folder = null)
    {
        Folder = folder ?? (temporaryFolder = Directory.CreateTempSubdirectory("playtest-")).FullName;
        this.width = width;
        this.height = height;
        Open(time: null);
    }

    public string Folder { get; }

    /// <summary>Steps the clock and presses on the screen. Like the sandbox, it is replaced by <see cref="Reopen"/>.</summary>
    public Headless Headless { get; private set; } = null!;

    public Sandbox Sandbox { get; private set; } = null!;

    /// <summary>The exceptions that the game and the server have reported, including those from before <see cref="Reopen"/>.</summary>
    public List<Exception> Failures { get; } = [];

    /// <summary>Starts the game and its server, unless they have started already.</summary>
    public Playtest Start()
    {
        if (!MainManager.IsDoneInitialLoading && !Gate.IsBusy)
            Sandbox.Start();
        return this;
    }

    /// <summary>Starts the game if it has not started, and steps the clock until the start, or a restart that is under way, has finished.</summary>
    public Playtest ReachLobby()
    {
        Start().AdvanceUntil(() => Sandbox.IsSettled);
        return this;
    }

    /// <summary>Steps the clock until the condition is met. Throws after this many seconds, with the game's first failure.</summary>
    public void AdvanceUntil(Func<bool> condition, float atMost = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        try
        {
            Headless.AdvanceUntil(condition, atMost, what);
        }
        catch (TimeoutException late)
        {
            throw new TimeoutException(late.Message, Failures.FirstOrDefault());
        }
    }

    /// <summary>Waits until a push from the server has arrived. Game time stands still meanwhile.</summary>
    public void WaitForPush(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "") => HoldUntil(condition, what);

    /// <summary>Steps the stage without letting time pass, until the condition is met. Throws after 60 seconds of real time.</summary>
    public static void HoldUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (long start = Stopwatch.GetTimestamp(); !condition(); Stage.Current.Step(0))
        {
            if (Stopwatch.GetElapsedTime(start) > HoldTimeout)
                throw new TimeoutException($"Timed out waiting for: {what}");
            Thread.Sleep(1);
        }
    }

    /// <summary>Waits for a notice, presses its button with this label, and returns the notice's text.</summary>
    public string AnswerNotice(string button, float atMost = 60)
    {
        AdvanceUntil(() => NotifPopup.Shown.Any(), atMost);
        var notice = NotifPopup.Shown.Last();
        string content = notice.Parameters.content;
        var opening = notice.Opening;
        Headless.Advance(0.5f); // until the opening animation has ended
        Headless.Tap(Words(button, notice) ?? throw new InvalidOperationException($"The notice \"{content}\" has no button \"{button}\""));
        AdvanceUntil(() => opening.IsOver, atMost: 2, what: $"the notice to close after '{button}' was pressed");
        return content;
    }

    /// <summary>Taps the label with this text, as soon as it can be pressed. Throws immediately if no such label is shown.</summary>
    public void Press(string words) => Headless.TapWhenFree(FindLabel(words));

    /// <summary>Returns the label that shows this text, in upper or lower case. Throws if there is none.</summary>
    public static Label FindLabel(string words) => Words(words, Stage.Current) ?? throw new InvalidOperationException($"No label '{words}'");

    /// <summary>Scrolls the lobby to a machine, and returns its tile.</summary>
    public MainMenu_GameModeItemView TileOf(string gameId) =>
        MainMenu_GameModeScroller.Instance?.JumpToGameMode(gameId) ?? throw new InvalidOperationException($"The lobby shows no tile for {gameId}");

    /// <summary>Ends the game and its server, as closing the window does.</summary>
    public void Quit() => Headless.Dispose();

    /// <summary>Closes the game and assembles it again with the same data folder, as at the player's next visit. It is not started yet.</summary>
    public Playtest Reopen()
    {
        Quit();
        var before = Sandbox;
        Open(before.Time);
        Sandbox.PlayerKind = before.PlayerKind;
        Sandbox.KeepsTutorial = before.KeepsTutorial;
        return this;
    }

    public void Dispose()
    {
        Quit();
        if (!SpinWait.SpinUntil(TryDeleteFolder, TimeSpan.FromSeconds(10)))
            throw new IOException($"Cannot delete {Folder}");
    }

    private static Label? Words(string words, Node within) =>
        within.FindAll<Label>().LastOrDefault(label => label.IsLive && label.Text.Equals(words, StringComparison.OrdinalIgnoreCase));

    /// <summary>Deletes the temporary folder, if there is one. Returns false if that fails because a cancelled download still writes there.</summary>
    private bool TryDeleteFolder()
    {
        try
        {
            temporaryFolder?.Delete(recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private void Open(SteppedTime? time)
    {
        Headless = new(width, height) { Stage = { Report = Failures.Add } };
        Sandbox = new(Folder, time);
    }
}
