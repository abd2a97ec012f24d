using System.Diagnostics;
using System.Net.Http.Json;
using Server;
using Server.Machines;
using Server.Simulation;

namespace Benchmarks;

internal sealed class ServerBenchmark : IBenchmark
{
    private const int Crowd = 32, CallsEach = 10, ComparedRounds = 30, SimulatedSpins = 10 * Simulator.BatchSize;
    private const string Game = "slot-1-1";

    public void Measure(Table table)
    {
        // The simulator plays this small number of spins on a single core.
        var machine = new Casino().Find(Game)!;
        var simulated = Table.Measure(1, () => Simulator.Measure(machine, PlayStyle.Usual, SimulatedSpins, seed: 1));
        double millions = SimulatedSpins / simulated.Milliseconds / 1000;
        table.Row("Orchardine, simulated paid spins a second on one core", $"{millions:0.0} million", "1 million");

        string folder = Directory.CreateTempSubdirectory("zorvik-benchmark-").FullName;
        MeasureCalls(table, folder).Wait();
        CompareWithBareSql(table, folder).Wait();
        Directory.Delete(folder, recursive: true);
    }

    private static async Task MeasureCalls(Table table, string folder)
    {
        var starting = Stopwatch.StartNew();
        await using var server = await GameServer.Start(new() { DataFolder = folder });
        var first = await Player.SignIn(server);
        table.Row("Server, from its start to the first sign-in", $"{starting.ElapsedMilliseconds} ms");

        var players = await SignInCrowd(server);
        var costs = Table.Compare(2, () => CallInParallel(players, player => player.Play()), () => CallInParallel(players, player => player.Ping()));
        double[] rates = [.. costs.Select(cost => Crowd * CallsEach * 1000 / cost.Milliseconds)];
        table.Row($"Server, settled spins a second with {Crowd} players at once", $"{rates[0]:N0} (empty requests: {rates[1]:N0})");

        var alone = Table.Compare(20, () => first.Play().Wait(), () => first.Ping().Wait());
        table.Row("Server, a spin's response time when idle", $"{alone[0].Milliseconds:0.00} ms (empty: {alone[1].Milliseconds:0.00} ms)", "5 ms");
    }

    /// <summary>
    /// Compares the CPU time of spins with that of their SQL statements alone, while nothing waits for the disk. Unlike the spins a second, this
    /// ratio depends little on the disk, the number of cores and other programs. The server's time includes the recording of its statements.
    /// </summary>
    private static async Task CompareWithBareSql(Table table, string folder)
    {
        using var bare = new BareDatabase(folder);
        await using var server = await GameServer.Start(new() { DataFolder = Path.Combine(folder, "compared") });
        bare.StopWaitingForDisk();
        var players = await SignInCrowd(server);
        bare.CatchUp();

        double byServer = 0, byBareSql = 0;
        for (int round = 0; round < ComparedRounds; round++)
        {
            byServer += CpuTime(() => CallInParallel(players, player => player.Play()));
            byBareSql += CpuTime(bare.CatchUp);
        }
        const int Spins = ComparedRounds * Crowd * CallsEach;
        table.Row("Server, CPU time of a settled spin, with the player's request", $"{byServer / Spins:0.00} ms");
        string bareFigures = $"{byBareSql / Spins:0.00} ms (server: {byServer / byBareSql:0.00} x)";
        table.Row("  the same SQL statements alone, on one thread", bareFigures, "at most 3.8 x");
    }

    private static double CpuTime(Action action)
    {
        var before = Environment.CpuUsage.TotalTime;
        action();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    }

    private static Task<Player[]> SignInCrowd(GameServer server) => Task.WhenAll(Enumerable.Range(0, Crowd).Select(_ => Player.SignIn(server)));

    private static void CallInParallel(Player[] players, Func<Player, Task> call) => Task.WaitAll(players.Select(async player =>
    {
        for (int i = 0; i < CallsEach; i++)
            await call(player);
    }));

    private sealed class Player(HttpClient http)
    {
        private const long Bet = 10_000;

        private bool isWheelDue;

        public static async Task<Player> SignIn(GameServer server)
        {
            var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new(server.Address) };
            using var response = await http.PostAsJsonAsync(Paths.LOGIN_GUEST, new GuestLoginRequest { DeviceId = Guid.NewGuid().ToString() });
            var user = Json.Read<UserResponse>(await response.Content.ReadAsStringAsync()).Data!;
            http.DefaultRequestHeaders.Authorization = new("Bearer", user.AccessToken);
            return new(http);
        }

        public Task Ping() => http.GetStringAsync(Paths.Ping);

        public async Task Play()
        {
            string path = isWheelDue ? Paths.GAME_PLAY_BONUS : Paths.SLOT_SPIN;
            using var request = new HttpRequestMessage(HttpMethod.Post, path.Replace("{game}", Game));
            request.Headers.Add(Headers.RequestId, Guid.NewGuid().ToString());
            request.Content = JsonContent.Create(new SpinRequestData { Bet = Bet });
            using var response = await http.SendAsync(request);
            isWheelDue = (await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync()).Contains("\"bonusGameCompleted\":true");
        }
    }
}
