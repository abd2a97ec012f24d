using Slot.Kit;

namespace Slot.Tutorials;

/// <summary>What the overlay points at, and what the mascot says about it.</summary>
/// <param name="Target">The name of a node that is a button, or lies in one.</param>
/// <param name="IsOnRight">The target lies at the right edge, so hand and mascot come from the left.</param>
internal sealed record TutorialScript(string Target, string Text, MascotPose Pose, bool IsSkippable, bool IsOnRight)
{
    public static TutorialScript TutorialGame { get; } =
        new("TutorialIcon", "TUTORIAL_MACHINE", MascotPose.Point, IsSkippable: true, IsOnRight: false);

    public static TutorialScript TutorialGame2 { get; } =
        new(nameof(TutorialBtn), "TUTORIAL_SPIN", MascotPose.Offer, IsSkippable: false, IsOnRight: true);
}
