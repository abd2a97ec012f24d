using Libs.NExtensions.NTools.NHelpers;

namespace Slot.Tests.Foundation;

public sealed class SkeletonHandlerTests : StageTest
{
    private static readonly Puppet Fox = new("fox", """{"clips":{"Idle":{"seconds":1},"Win":{"seconds":2,"cues":[{"time":1,"name":"bark"}]}}}""", _ => null!);

    private readonly SkeletonAnimationHandler fox;
    private int ends;

    public SkeletonHandlerTests() => fox = Show(new SkeletonAnimationHandler(Fox));

    [Theory]
    [InlineData(false, 1, 1.9, 0)]
    [InlineData(false, 1, 9, 1)]
    [InlineData(false, 2, 1.1, 1)]
    [InlineData(true, 1, 9, 0)]
    public void AnimationEnd_CallsBackOnceUnlessLooping(bool loops, float speed, float seconds, int expected)
    {
        fox.InitWithCallBack();
        fox.InitWithCallBack();
        fox.ChangeAnimationState("Win", speed, loops, () => ends++);
        Advance(seconds);
        Assert.Equal(expected, ends);
    }

    [Fact]
    public void ReplacedAnimation_NeverCallsBack()
    {
        fox.ChangeAnimationState("Win", callback: () => ends++);
        fox.ChangeAnimationState("Idle");
        Advance(3);
        Assert.Equal(0, ends);
    }

    [Fact]
    public void MissingDataAsset_IgnoresAnimationsUntilAssetIsSet()
    {
        fox.SetDataAsset(null);
        fox.ChangeAnimationState("Win");
        Assert.Null(fox.Current());
        fox.SetDataAsset(Fox);
        fox.ChangeAnimationState("Win");
        Assert.Equal("Win", fox.Current()!.Name);
    }

    [Fact]
    public void NamedAnimationEvent_IsRaisedAndLogged()
    {
        List<string> received = [];
        var handler = new NAnimationEventHandler();
        handler.animationEvent.Listen(Stage, received.Add);
        fox.Add(handler);
        fox.Add(new SkeletonHandleEvent("bark"));
        Advance(0.1f);
        fox.ChangeAnimationState("Win");
        Advance(1.5f);
        Assert.Equal(["bark"], received);
        Assert.Equal("Fired!", Assert.Single(Headless.LoggedLines).Text);
    }
}
