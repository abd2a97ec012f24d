namespace Slot.Kit;

/// <summary>Swings its node about its pivot, by the given angle to each side. Once to and fro takes the given seconds.</summary>
internal sealed class Swaying(float degrees, float seconds) : Behaviour
{
    protected override void OnUpdate() => Node.Rotation = degrees * (float)Math.Sin(Stage.RealTime.Now / seconds * Math.Tau);
}
