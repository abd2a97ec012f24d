namespace Slot.Kit;

/// <summary>The mascot's poses. Each is an animation clip of the same name, in which he faces left.</summary>
public enum MascotPose { Wave, Offer, Point, Cheer }

/// <summary>The game's mascot, a cat, shown from the waist up. His lower edge is cut off straight, so something must cover it.</summary>
public sealed class Mascot : Skeleton
{
    public const string Label = "mascot";

    private const int PoseTrack = 1, TalkTrack = 2;

    public Mascot(MascotPose pose) : base(Pictures.Cat)
    {
        Clock = Stage.RealTime;
        Anchor = new(0.5f, 0);
        Pivot = new(0.5f, 0.05f); // so that a hop does not lift him off the edge
        Loop("Alive");
        Strike(pose);
    }

    public void Strike(MascotPose pose) => Loop($"{pose}", PoseTrack);

    public void Talk() => SetAnimation(TalkTrack, "Talk", loop: false);

    [Addresses(Label)]
    public static class Pictures
    {
        public const string Cat = "Mascot/Cat";
        public const string Bubble = "Mascot/Prop/Bubble";
        public const string Gift = "Mascot/Prop/Gift";
    }
}
