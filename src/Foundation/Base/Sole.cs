using Libs.NExtensions.NTools.NHelpers;

namespace Foundation;

/// <summary>Finds and keeps the one actor of a type on this stage. All singleton bases use it.</summary>
public static class Sole<T> where T : Actor
{
    /// <summary>Also finds a service that is on the stage but not yet created, so services may ask for each other in any order.</summary>
    public static T? Registered => PerStage<T>.Value.OrNull() ?? (PerStage<T>.Value = Stage.Current.GetComponent<T>().OrNull());

    /// <summary>The registered one, or else the first live one anywhere on the stage.</summary>
    public static T? Find() => Registered ?? (PerStage<T>.Value = Stage.Current.FindAll<T>().FirstOrDefault(static it => it.IsLive));

    /// <summary>Adds one to the stage, on a node of its own.</summary>
    public static T Create(string name, T made)
    {
        PerStage<T>.Value = made;
        var node = new Node { Name = name };
        node.Add(made);
        Stage.Current.Add(node);
        return made;
    }

    /// <summary>False if another one was there first.</summary>
    public static bool Claim(Actor claimant) => (PerStage<T>.Value = Registered ?? claimant as T) == claimant;
}
