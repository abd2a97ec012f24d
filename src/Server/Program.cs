using Microsoft.Data.Sqlite;
using Server.Commands;

namespace Server;

internal static class Program
{
    public static readonly string Usage = $"""
        Server [OPTIONS]                       runs the server, by default on 127.0.0.1:{CommandLine.DefaultPort}
        Server simulate MACHINE SPINS [PLAY]   measures a machine's return and odds
        Server simulate players DAYS [SEED]    simulates players, and shows their progress, their quests, and what a dollar buys
        Server coins PLAYER AMOUNT [OPTIONS]   adds coins to the player with that id or name
        Server backup FOLDER [OPTIONS]         copies a server's data into a new folder; the server may be running

        OPTIONS: --data FOLDER  --host IP  --port NUMBER  --public-url URL  --minimum-version 1.2.3  --update-url URL
                 --offer-walls on  --practice-store on
        """;

    private static async Task<int> Main(string[] arguments)
    {
        try
        {
            await Run(arguments);
            return 0;
        }
        catch (Exception failure)
            when (failure is CommandException or IOException or InvalidDataException or UnauthorizedAccessException or SqliteException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static Task Run(string[] arguments) => arguments switch
    {
        ["--help"] => Console.Out.WriteLineAsync(Usage),
        ["simulate", "players", var days] => Task.Run(() => SimulatePlayersCommand.Run(days)),
        ["simulate", "players", var days, var seed] => Task.Run(() => SimulatePlayersCommand.Run(days, seed)),
        ["simulate", var machine, var spins] => Task.Run(() => SimulateCommand.Run(machine, spins)),
        ["simulate", var machine, var spins, var play] => Task.Run(() => SimulateCommand.Run(machine, spins, play)),
        ["coins", var player, var amount, .. var flags] => CoinsCommand.Run(CommandLine.Parse(flags), player, amount),
        ["backup", var folder, .. var flags] => Task.Run(() => BackupCommand.Run(CommandLine.Parse(flags), folder)),
        _ => ServeCommand.Run(CommandLine.Parse(arguments)),
    };
}
