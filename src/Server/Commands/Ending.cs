using System.Runtime.InteropServices;

namespace Server.Commands;

/// <summary>Lets a command end in order when Ctrl+C, the system or a closed terminal ends it.</summary>
internal sealed class Ending(Action end) : IDisposable
{
    private static readonly PosixSignal[] Signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];

    private readonly PosixSignalRegistration[] heard = Array.ConvertAll(Signals, signal => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        end();
    }));

    public void Dispose() => Array.ForEach(heard, signal => signal.Dispose());
}
