namespace Protocol.Tutorials;

/// <summary>The counter <see cref="TutorialList.Newbie"/>. Every value above the last counts as complete too.</summary>
public enum ETutorialState { GuideCollectGift, GuideOpenGame, Complete }

public sealed record TutClaimReqModels
{
    public const string Newbie = "newbie";

    public string Type { get; init; } = Newbie;

    /// <summary>
    /// The counter as the game knows it. Both claims are the same call, so without this a gift that is claimed again after a lost
    /// answer would end the tutorial.
    /// </summary>
    public int? From { get; init; }
}

public sealed class TutClaimResModels : ResponseData<Data>;

public sealed record Data(Gateway Gateway, TutorialData MachineData);

/// <param name="Reward">The gift's coins; none in the answer to the last claim.</param>
public sealed record TutorialData(TutorialList Tutorial, LargeNumber? Reward);
