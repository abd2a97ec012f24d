using Server.Accounts;
using Server.Storage;

namespace Server.Commands;

/// <summary>Copies all that a server keeps into a new folder, from which another server can start. It may run beside the server.</summary>
internal static class BackupCommand
{
    public static void Run(ServerOptions options, string folder)
    {
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (Path.Exists(folder))
            throw new CommandException($"{folder} is there already. Name a new folder.");
        Settings.RequireData(options);

        // The name is given last, so that nobody takes half a backup for a whole one.
        string aside = $"{folder}.{Path.GetRandomFileName()}.part";
        try
        {
            OwnerOnly.CreateFolder(aside);
            Database.Copy(options.DataFolder, Path.Combine(aside, Database.FileName));
            SigningKey.Copy(options.DataFolder, aside);
            Directory.Move(aside, folder);
        }
        finally
        {
            if (Directory.Exists(aside))
                Directory.Delete(aside, recursive: true);
        }
        Console.WriteLine($"{options.DataFolder} is backed up in {folder}");
    }
}
