using Server.Features;
using Server.Http;
using Server.Players;

namespace Server.Profile;

/// <summary>A player's name, avatar and frame.</summary>
internal sealed class Profiles(Api api) : ServerFeature, IListener<SignedIn>
{
    private static readonly JsonTable<Looks> Table = new("profiles");

    public override void Map()
    {
        api.SignedIn(HttpMethods.Put, Paths.USER_AVATAR, ChangeAvatar);
        api.SignedIn(HttpMethods.Put, Paths.USER_INFO_URL, ChangeName);
    }

    public override void AddToUser(PlayerCall call, UserRecord user)
    {
        var looks = Load(call);
        user.AvatarId = looks.AvatarId;
        user.FrameId = looks.FrameId;
        user.AvatarURL = looks.PictureUrl;
    }

    /// <summary>The game fetches the picture from this address, so only a secure web address is kept.</summary>
    public void On(PlayerCall call, SignedIn signIn)
    {
        if (Uri.TryCreate(signIn.PictureUrl, UriKind.Absolute, out var url) && url.Scheme == Uri.UriSchemeHttps)
            Table.Save(call, Load(call) with { PictureUrl = url.AbsoluteUri });
    }

    private static Looks Load(PlayerCall call) => Table.Load(call) ?? new();

    private static UserAvatarData ChangeAvatar(PlayerCall call)
    {
        var wish = call.Request.Body<UserAvatarData>();
        var looks = Load(call);
        bool hasAvatar = wish.AvatarId == ProfileRules.OwnPicture ? looks.PictureUrl != "" : wish.AvatarId is > 0 and <= ProfileRules.Avatars;
        Refusal.Unless(hasAvatar && wish.FrameId is > 0 and <= ProfileRules.Frames, ErrorCode.UNKNOWN_AVATAR);
        Table.Save(call, looks with { AvatarId = wish.AvatarId, FrameId = wish.FrameId });
        return wish;
    }

    private static UserNameData ChangeName(PlayerCall call)
    {
        var wish = call.Request.Body<UserNameData>();
        Refusal.Unless(ProfileRules.IsName(wish.NewName), ErrorCode.INVALID_NAME);
        call.Player.Name = wish.NewName;
        call.Store.Save(call.Player);
        return wish;
    }

    private sealed record Looks(int AvatarId = 1, int FrameId = 1, string PictureUrl = "");
}
