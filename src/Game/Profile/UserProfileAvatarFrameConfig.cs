using Slot.Kit;

namespace Slot.Profile;

/// <summary>The avatars and frames to choose from, and the picture of the player's own account. Its label must be loaded.</summary>
public sealed class UserProfileAvatarFrameConfig
{
    public const string Label = "profile";

    /// <summary>The address from which <see cref="AvatarUser"/> has come; empty while there is none.</summary>
    public string AvatarURL { get; set; } = "";

    public Sprite? AvatarUser { get; set; }

    /// <summary>The pictures of players, by id.</summary>
    public SortedList<int, Sprite> Avatars { get; } = Pictures("Profile/Avatar", ProfileRules.Avatars);

    /// <summary>The frames round them, by id.</summary>
    public SortedList<int, Sprite> Frames { get; } = Pictures("Profile/Frame", ProfileRules.Frames);

    private static SortedList<int, Sprite> Pictures(string folder, int count) =>
        new(Enumerable.Range(1, count).ToDictionary(id => id, id => Skin.Get($"{folder}/{id}")));
}
