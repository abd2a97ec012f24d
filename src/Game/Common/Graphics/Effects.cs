namespace Slot.Core;

/// <summary>Raises events for its node's particle <see cref="Emitter"/>. Reaching the attractor is both a "collision" and a "trigger".</summary>
/// <param name="constrainOnStoppedTriggerOneTime">Whether the stop event is raised only once until the behaviour is switched on again.</param>
public sealed class ParticleSystemCallback(bool constrainOnStoppedTriggerOneTime = true) : Behaviour
{
    private bool triggered;

    public Signal<Node> EventOnParticleCollision { get; } = new();

    public Signal EventOnParticleTrigger { get; } = new();

    /// <summary>Raised when the last particle is gone and no more will be emitted.</summary>
    public Signal EventOnParticleSystemStopped { get; } = new();

    /// <summary>Raised in each frame in which there are particles.</summary>
    public Signal EventOnParticleUpdateJobScheduled { get; } = new();

    private Emitter Emitter => Get<Emitter>();

    protected override void OnCreated()
    {
        Emitter.Arrived.Listen(this, RaiseArrival);
        Emitter.Stopped.Listen(this, RaiseStop);
    }

    protected override void OnEnabled() => triggered = false;

    protected override void OnUpdate()
    {
        if (Emitter.Count > 0)
            EventOnParticleUpdateJobScheduled.Raise();
    }

    private void RaiseArrival()
    {
        EventOnParticleCollision.Raise(Emitter.Attractor!);
        EventOnParticleTrigger.Raise();
    }

    private void RaiseStop()
    {
        if (triggered && constrainOnStoppedTriggerOneTime)
            return;
        triggered = true;
        EventOnParticleSystemStopped.Raise();
    }
}

/// <summary>Plays its <see cref="Skeleton"/> node in real time if the <see cref="Timeline"/> on the same node runs in real time.</summary>
public sealed class FixedTimeScaleUpdate : Behaviour
{
    protected override void OnUpdate()
    {
        if (Node is Skeleton skeleton && Node.GetComponent<Timeline>()?.Clock == Stage.RealTime)
            skeleton.Clock = Stage.RealTime;
    }
}
