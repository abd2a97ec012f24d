namespace Engine;

/// <summary>Lets its node fade and brighten again, for as long as that is shown.</summary>
/// <param name="clock">All that follow the same one keep in step.</param>
/// <param name="seconds">From full light to the least.</param>
/// <param name="least">The opacity that it does not go below.</param>
public sealed class Pulsing(Clock clock, float seconds, float least) : Behaviour
{
    protected internal override void OnUpdate()
    {
        float turn = (float)(clock.Now / seconds % 2);
        Node.Opacity = least + (1 - least) * (1 + MathF.Cos(turn * MathF.PI)) / 2;
    }
}
