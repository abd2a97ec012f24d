using System.Diagnostics.CodeAnalysis;

namespace Slot.Machines.Astrolune;

public static class Helpers
{
    /// <summary>The first feature that the server has put on that cell.</summary>
    public static bool TryGetFeatureByTriggerId(IEnumerable<Feature> features, int triggerId, [NotNullWhen(true)] out Feature? feature) =>
        (feature = features.FirstOrDefault(it => it.TriggerId == triggerId)) != null;
}
