using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Slot.Core;

/// <summary>Tells the connections of the player's own programs from those of other users of the computer.</summary>
internal static class ConnectionOwner
{
    private const string Open = "01", Root = "0";

    /// <summary>
    /// Returns whether the other end of a connection is still open, and belongs to the player. On other systems than Linux, always returns true. Root
    /// counts as the player: if the game runs in the Linux of a Windows computer, root forwards the connections of the browser on Windows.
    /// </summary>
    public static bool IsPlayer(Socket connection)
    {
        if (!OperatingSystem.IsLinux())
            return true;
        string theirs = InTable(connection.RemoteEndPoint), ours = InTable(connection.LocalEndPoint), player = $"{GetUserId()}";
        return new[] { "/proc/net/tcp", "/proc/net/tcp6" }.Where(File.Exists).SelectMany(File.ReadLines)
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Any(row => row is [_, var from, var to, Open, _, _, _, var user, ..]
                && from.EndsWith(theirs) && to.EndsWith(ours) // an IPv4 address in tcp6 has a prefix
                && (user == player || user == Root));
    }

    private static string InTable(EndPoint? end) =>
        end is IPEndPoint { Address: var address, Port: var port } ? $"{BitConverter.ToUInt32(address.GetAddressBytes()):X8}:{port:X4}" : "";

    [DllImport("libc", EntryPoint = "geteuid")]
    private static extern uint GetUserId();
}
