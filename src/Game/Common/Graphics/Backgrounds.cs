using SkiaSharp;

/// <summary>Makes its node as high as the canvas, and as wide as that is in the window's shape.</summary>
public sealed class AutoBGScreenSize : Behaviour
{
    private const float Height = 1080;

    public void SetDirty()
    {
        Node.LocalScale = Vector3.One;
        Node.Size = new(Height * Stage.Size.X / Stage.Size.Y, Height);
    }

    protected override void OnStarted() => SetDirty();
}

/// <summary>Hands real time to a shader, so that it moves while the game is paused.</summary>
public sealed class AnimateMaterial(SKRuntimeEffectUniforms material, float speed = 0.2f) : Behaviour
{
    protected override void OnUpdate() => material["_UnscaledTime"] = (float)(Stage.RealTime.Now * speed);
}
