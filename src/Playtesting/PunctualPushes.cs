namespace Playtesting;

/// <summary>
/// Makes the server's pushes arrive in the same frame of every run: each frame first waits until all pushes that the server has sent are received.
/// Add it before the game starts, since it has to be updated before the socket.
/// </summary>
public sealed class PunctualPushes(Sandbox sandbox) : Behaviour
{
    protected override void OnUpdate()
    {
        if (SocketManager.Instance.WebSocket is not { IsOpen: true } socket || !UserService.IsLoggedIn)
            return;
        sandbox.Network.WaitUntilIdle(); // the server may still send a push while it handles a call
        string player = UserService.UserData.Id;
        if (!HasReceivedAll() && !SpinWait.SpinUntil(HasReceivedAll, Stage.TaskTimeout))
            throw new TimeoutException("Timed out waiting for a push from the server");

        bool HasReceivedAll() => socket.HasReceived(sandbox.Server.MessagesSentTo(player));
    }
}
