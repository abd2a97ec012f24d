using Native;
using Server.Accounts;
using Server.Storage;

namespace Server.Commands;

/// <summary>Copies a server's database and signing key into a new folder, with which a server can start. The server may be running.</summary>
internal static class BackupCommand
{
    /// <summary>The suffix of an unfinished backup's folder, so that a partial backup is not taken for a complete one.</summary>
    private const string Unfinished = ".part";

    public static void Run(ServerOptions options, string folder)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (Path.Exists(folder))
            throw new CommandException($"{folder} already exists. Name a new folder.");
        CommandLine.RequireData(options);

        using var cancel = new CancellationTokenSource();
        using var signals = new SignalHandler(cancel.Cancel);
        string aside = $"{folder}.{Path.GetRandomFileName()}{Unfinished}";
        try
        {
            OwnerOnly.CreateFolder(aside);
            PrintUnfinished(Path.GetDirectoryName(folder)!);
            Database.Backup(options.DataFolder, Path.Combine(aside, Database.FileName), cancel.Token);
            SigningKey.Copy(options.DataFolder, aside);
            Disk.Rename(aside, folder);
        }
        catch (OperationCanceledException)
        {
            throw new CommandException("The backup was cancelled, and its files were deleted.");
        }
        finally
        {
            if (Directory.Exists(aside))
                Directory.Delete(aside, recursive: true);
        }
        Console.WriteLine($"Backed up {options.DataFolder} to {folder}");
    }

    /// <summary>Prints which unfinished backups are in the folder. A killed backup leaves its files, which can be as large as the database.</summary>
    private static void PrintUnfinished(string backups)
    {
        foreach (string left in Directory.GetDirectories(backups, $"*{Unfinished}", new EnumerationOptions()).Where(Database.ExistsIn))
            Console.WriteLine($"{left} is an unfinished backup. Delete it, unless that backup is still running.");
    }
}
