namespace Slot.Core;

/// <summary>
/// How a lower folder reaches an upper one: it asks the stage for a service with a small interface, and does without
/// if there is none.
/// </summary>
public static class Services
{
    public static void Add(params Behaviour[] services) => Array.ForEach(services, Stage.Current.Add);

    public static T? Find<T>() where T : class => All<T>().FirstOrDefault();

    /// <summary>All services of a kind, in the order in which they came on the stage.</summary>
    public static IEnumerable<T> All<T>() where T : class => Stage.Current.With.OfType<T>();
}
