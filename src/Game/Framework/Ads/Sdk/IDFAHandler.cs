namespace Slot.Core;

/// <summary>The leave to track a player, which only a phone can give. Here it is never asked for, and never given.</summary>
public sealed class IDFAHandler : LazySingletonBehaviour<IDFAHandler>
{
    public bool CanGetIDFA() => false;

    public string GetIDFA() => "";

    public async Flow<bool> RequestIDFAAsync() => false;
}

/// <summary>The words with which a build for a phone would ask for that leave.</summary>
public static class IDFAPostProcessor
{
    public const string Key = "IDFADescription";

    public const string Simple = "This app would like permission to use your data to deliver personalized ads and provide a better user experience.";

    public const string Standard =
        "We value your privacy. By allowing tracking, you help us deliver personalized ads that match your interests and keep our app free to use.";

    public const string Detailed = """
        We value your privacy. By allowing tracking, you help us:
        • Deliver personalized ads that match your interests
        • Keep our app free to use
        • Improve features based on your preferences
        • Provide better rewards and offers

        You can change this setting anytime in your device settings.
        """;
}
