using Microsoft.Data.Sqlite;
using Server.Commands;

namespace Server;

internal static class Program
{
    public static readonly string Usage = $"""
        Server [OPTIONS]                            runs the server
        Server simulate MACHINE SPINS [STYLE]       measures a machine's return and odds, in all styles of play or only in one
        Server simulate players DAYS [SEED]         simulates players, and shows their progress, their quests, and what a dollar buys
        Server coins PLAYER AMOUNT [--data FOLDER]  adds coins to the player with that id or name
        Server backup FOLDER [--data FOLDER]        copies a server's data into a new folder; the server may be running

        OPTIONS
        --data FOLDER            the folder of the player data; by default, the one of this user's own game
        --host IP                the address to listen on; by default 127.0.0.1, which only this computer can reach
        --port NUMBER            the port to listen on; by default {CommandLine.DefaultPort}
        --public-url URL         the address that players give to their game, if the server is behind a proxy or uses Google sign-in
        --minimum-version 1.2.3  the oldest version of the game that may connect; by default the server's own version
        --update-url URL         the page where players of an older version can get the new one
        --offer-walls on         shows the shop's two offer walls, which are empty
        --practice-store on      opens the store that takes no money, and so gives coins away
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
