namespace Foundation;

/// <summary>The scene that takes pools and spawned nodes which are given no parent, so that they end with it.</summary>
public static class ActiveScene
{
    /// <summary>Null if there is none, or if it has been destroyed.</summary>
    public static Node? Current
    {
        get => Slot.Scene.Exists ? Slot.Scene : null;
        set => Slot.Scene = value;
    }

    /// <summary>The active scene, or else the stage.</summary>
    public static Node Root => Current ?? Stage.Current;

    private static SceneSlot Slot => PerStage<SceneSlot>.Value ??= new();

    private sealed class SceneSlot
    {
        public Node? Scene { get; set; }
    }
}
