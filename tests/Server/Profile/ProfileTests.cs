namespace Server.Tests;

public class ProfileTests : ServerTest
{
    [Fact]
    public async Task InvalidNameOrAvatar_IsRefusedAndKeepsProfile()
    {
        var player = await Guest();
        await Put(player, Paths.USER_INFO_URL, new { name = "Lucky7" }).Data();
        await Put(player, Paths.USER_AVATAR, new { avatarId = 12, frameId = 6 }).Data();
        await player.Post<object>(Paths.LINK_USER_APP, new { uid = "a friend" }).Data(); // is stored with the avatar, which must stay

        foreach (string? name in (string?[])[null, "", "ab", "thirteenchars", "a b c", "<b>Ann</b>", "Zoë"])
            await Refused(ErrorCode.INVALID_NAME, Put(player, Paths.USER_INFO_URL, new { name }));
        foreach (var (avatarId, frameId) in ((int, int)[])[(13, 1), (-1, 1), (ProfileRules.OwnPicture, 1), (1, 0), (1, 7)])
            await Refused(ErrorCode.UNKNOWN_AVATAR, Put(player, Paths.USER_AVATAR, new { avatarId, frameId }));

        await Restart();
        var record = await player.Info().Data();
        Assert.Equal(("Lucky7", 12, 6), (record.Name, record.AvatarId, record.FrameId));
    }

    private static Task<ResponseData<object>> Put(TestClient player, string path, object body) => player.Send<object>(HttpMethod.Put, path, body);
}
