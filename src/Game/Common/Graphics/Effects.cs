namespace Slot.Core;

/// <summary>Tells what happens in the emitter that has this behaviour. The one thing that its particles can meet is its attractor.</summary>
/// <param name="constrainOnStoppedTriggerOneTime">Tells of only one stop for each time that it is switched on.</param>
public sealed class ParticleSystemCallback(bool constrainOnStoppedTriggerOneTime = true) : Behaviour
{
    private bool triggered;

    public Signal<Node> EventOnParticleCollision { get; } = new();

    public Signal EventOnParticleTrigger { get; } = new();

    /// <summary>The last particle is gone, and no more are to come.</summary>
    public Signal EventOnParticleSystemStopped { get; } = new();

    /// <summary>Raised in each frame in which particles are to be moved.</summary>
    public Signal EventOnParticleUpdateJobScheduled { get; } = new();

    private Emitter Emitter => Get<Emitter>();

    protected override void OnCreated()
    {
        Emitter.Arrived.Listen(this, TellOfArrival);
        Emitter.Stopped.Listen(this, TellOfStop);
    }

    protected override void OnEnabled() => triggered = false;

    protected override void OnUpdate()
    {
        if (Emitter.Count > 0)
            EventOnParticleUpdateJobScheduled.Raise();
    }

    private void TellOfArrival()
    {
        EventOnParticleCollision.Raise(Emitter.Attractor!);
        EventOnParticleTrigger.Raise();
    }

    private void TellOfStop()
    {
        if (triggered && constrainOnStoppedTriggerOneTime)
            return;
        triggered = true;
        EventOnParticleSystemStopped.Raise();
    }
}

/// <summary>Lets a skeleton move in real time if the timeline that it has does.</summary>
public sealed class FixedTimeScaleUpdate : Behaviour
{
    protected override void OnUpdate()
    {
        if (Node is Skeleton skeleton && Node.GetComponent<Timeline>()?.Clock == Stage.RealTime)
            skeleton.Clock = Stage.RealTime;
    }
}
