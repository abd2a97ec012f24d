namespace Server.Tests;

public class DatabaseTests : ServerTest
{
    private string DatabasePath => Path.Combine(Folder, "game.db");

    [Fact]
    public async Task ADatabaseOfTheFirstServerKeepsItsPlayersAndTheCallUnderWay()
    {
        var player = Stranger();
        await Server.DisposeAsync();
        File.Delete(DatabasePath);
        using var firstTables = new StreamReader(typeof(GameServer).Assembly.GetManifestResourceStream("migrations/01-first-tables")!);
        Sql($$"""
            {{await firstTables.ReadToEndAsync()}}
            PRAGMA user_version = 1;
            INSERT INTO players VALUES ('ANN', 'Ann', 'guest', '', 0, '70000', '90000', 7, 500, 1234);
            INSERT INTO identities VALUES ('guest', '{{GuestLoginRequest.HashOf(player.DeviceId)}}', 'ANN', NULL);
            INSERT INTO ledger VALUES (1, 'GONE', 0, 'Spin', 'a', 'slot-1-1', 1, 10000, '1', '10000', '0', '0', '0', '{}');
            INSERT INTO ledger VALUES (2, 'ANN', 0, 'Spin', 'a', 'slot-1-1', 1, 10000, '1', '10000', '0', '0', '70000', '{"winType":"BIG_WIN"}');
            """);
        await Restart();
        await Restart();
        await player.SignIn();

        Assert.Equal(("Ann", 70_000, 7), (player.User.Name, player.User.Coin, player.User.Level));
        Assert.Equal(1234, (await player.Get<KittyBankData>(Paths.GET_KITTY_BANK).Data()).kittyBank);
        Assert.Equal(WinType.BIG_WIN, (await player.Spin(id: "a").Data()).WinType);
        Assert.Equal(2L, Scalar("SELECT count(*) FROM ledger"));
        await player.Spin().Data();
    }

    [Fact]
    public async Task AMigrationThatADatabaseHasMissedIsMadeUpFor()
    {
        Sql("DROP TABLE cooldowns; DROP TABLE daily_counts; DELETE FROM migrations WHERE name = '02-claims'");
        await Restart();
        Assert.Equal(0L, Scalar("SELECT count(*) FROM cooldowns"));
    }

    [Fact]
    public async Task ADatabaseOfANewerServerIsLeftAlone()
    {
        Sql("INSERT INTO migrations VALUES ('99-of-next-year')");
        Assert.Contains("newer server", (await Assert.ThrowsAsync<InvalidDataException>(() => Restart())).Message);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(100, false)]
    [InlineData(0, true)]
    public async Task ADamagedDatabaseIsNamedAndKept(int intactBytes, bool isEmptied)
    {
        await Server.DisposeAsync();
        byte[] damaged = isEmptied ? [] : await File.ReadAllBytesAsync(DatabasePath);
        damaged.AsSpan(intactBytes).Fill(0x55);
        await File.WriteAllBytesAsync(DatabasePath, damaged);

        Assert.Contains($"{DatabasePath} is damaged", (await Assert.ThrowsAsync<InvalidDataException>(() => Restart())).Message);
        Assert.Equal(damaged, await File.ReadAllBytesAsync(DatabasePath));
    }
}
