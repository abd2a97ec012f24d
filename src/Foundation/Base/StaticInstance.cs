namespace Libs.NExtensions.NTools.NHelpers;

/// <summary>The controller of a scene, reached from anywhere. The last one to come on stage counts.</summary>
public abstract class StaticInstance<T> : BaseBehaviour where T : Actor
{
    public static T? Instance => Sole<T>.Registered;

    protected override void OnCreated()
    {
        PerStage<T>.Value = this as T;
        Stage.Quitting.Listen(this, OnQuitting);
    }

    protected virtual void OnQuitting() => this.DestroyWithNode();
}

/// <summary>The first one counts for as long as it exists; a second one goes with its node.</summary>
public abstract class Singleton<T> : StaticInstance<T> where T : Actor
{
    protected override void OnCreated()
    {
        if (Sole<T>.Claim(this))
            base.OnCreated();
        else
            this.DestroyWithNode();
    }
}

/// <summary>A singleton that outlives the scene in which it was placed.</summary>
public abstract class PersistentSingleton<T> : Singleton<T> where T : Actor
{
    protected override void OnCreated()
    {
        base.OnCreated();
        if (this.Exists)
            Node.KeepAcrossScenes();
    }
}
