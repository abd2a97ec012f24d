namespace Native;

/// <summary>Finds the free space of a disk, and handles the cases in which .NET throws.</summary>
internal static class Disk
{
    /// <summary>Returns how many bytes are free on the disk with this folder, or <c>long.MaxValue</c> if that is unknown, as on a network.</summary>
    public static long FreeBytes(string folder)
    {
        try
        {
            var disk = new DriveInfo(Path.GetFullPath(folder));
            return disk.TotalSize > 0 ? disk.AvailableFreeSpace : long.MaxValue;
        }
        catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException)
        {
            return long.MaxValue;
        }
        catch (OverflowException)
        {
            return 0; // a full disk may report a negative number for a moment
        }
    }
}
