namespace Slot.MiniGames;

/// <summary>Swings its node about its pivot, as a draught would.</summary>
internal sealed class Swaying(float degrees, float seconds) : Behaviour
{
    protected override void OnUpdate() => Node.Rotation = degrees * (float)Math.Sin(Stage.RealTime.Now / seconds * Math.Tau);
}
