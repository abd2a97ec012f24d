using Server.Features;
using Server.Http;
using Server.Players;

namespace Server.Profile;

/// <summary>Lets players change their name, avatar and frame, and stores the id from the deep link that has opened the game.</summary>
internal sealed class Profiles(Api api) : ServerFeature, IListener<SignedIn>
{
    private static readonly JsonTable<Saved> Table = new("profiles");

    public override void Map()
    {
        api.SignedIn(HttpMethods.Put, Paths.USER_AVATAR, ChangeAvatar);
        api.SignedIn(HttpMethods.Put, Paths.USER_INFO_URL, ChangeName);
        api.SignedIn(HttpMethods.Post, Paths.LINK_USER_APP, SaveLink);
    }

    public override void AddToUser(PlayerCall call, UserRecord user)
    {
        var saved = Load(call);
        user.AvatarId = saved.AvatarId;
        user.FrameId = saved.FrameId;
        user.AvatarURL = saved.PictureUrl;
    }

    /// <summary>Stores the URL of the picture of a Google or Apple account. Only HTTPS is accepted, because the game downloads the picture.</summary>
    public void On(PlayerCall call, SignedIn signIn)
    {
        if (Uri.TryCreate(signIn.PictureUrl, UriKind.Absolute, out var url) && url.Scheme == Uri.UriSchemeHttps)
            Table.Save(call, Load(call) with { PictureUrl = url.AbsoluteUri });
    }

    private static Saved Load(PlayerCall call) => Table.Load(call) ?? new();

    private static UserAvatarData ChangeAvatar(PlayerCall call)
    {
        var request = call.Request.Body<UserAvatarData>();
        var saved = Load(call);
        bool hasAvatar = request.AvatarId == ProfileRules.OwnPicture ? saved.PictureUrl != "" : request.AvatarId is > 0 and <= ProfileRules.Avatars;
        Refusal.Unless(hasAvatar && request.FrameId is > 0 and <= ProfileRules.Frames, ErrorCode.UNKNOWN_AVATAR);
        Table.Save(call, saved with { AvatarId = request.AvatarId, FrameId = request.FrameId });
        return request;
    }

    private static UserNameData ChangeName(PlayerCall call)
    {
        var request = call.Request.Body<UserNameData>();
        Refusal.Unless(ProfileRules.IsName(request.NewName), ErrorCode.INVALID_NAME);
        call.Player.Name = request.NewName;
        call.Store.Save(call.Player);
        return request;
    }

    private static object? SaveLink(PlayerCall call)
    {
        string uid = call.Request.Body<LinkAppRequest>().Uid;
        Refusal.Unless(uid is { Length: > 0 and <= ProfileRules.MaxLinkUidLength }, ErrorCode.BAD_REQUEST);
        Table.Save(call, Load(call) with { LinkUid = uid });
        return null;
    }

    private sealed record Saved(int AvatarId = 1, int FrameId = 1, string PictureUrl = "", string LinkUid = "");
}
