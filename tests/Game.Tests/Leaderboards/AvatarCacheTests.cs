/*
 * Checks how pictures of players are loaded, cut and kept on disk. Tests put bytes straight into
 * the disk cache, so no picture has to come over the net. Where a restart matters, two games run
 * one after the other on the same MemoryStorage.
 */
using Spindrift.Leaderboards;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class AvatarCacheTests
{
    const string Address = "https://pictures.test/ada", Index = "avatar_cache/index.json";

    /// <summary>
    /// Asked for anew each time, because a restarted game has its own cache.
    /// </summary>
    static AvatarDiskCache Disk => Resolver.Need<AvatarDiskCache>();

    static RemoteAvatarLoader Loader => Resolver.Need<RemoteAvatarLoader>();

    [Fact]
    public void A_picture_outlasts_a_quit_and_is_cut_to_its_middle_square_or_circle()
    {
        var files = new MemoryStorage();
        // Every colour byte holds its column: bytes 15 to 17 belong to pixel 5 and are 5. The
        // middle square of 30 by 20 starts at column (30 - 20) / 2 = 5.
        var redByColumn = Enumerable.Range(0, 30 * 20 * 3).Select(static at => (byte)(at / 3 % 30)).ToArray();
        using (TestLeague.Start(files)) Disk.Store(Address, Png.Of(30, 20, redByColumn));
        using var game = TestLeague.Start(files);
        List<Sprite?> got = [];
        Loader.Load(Address, got.Add);
        Loader.Load(Address, got.Add, roundMask: true);
        game.Until(() => got.Count == 2);
        var (square, round) = (got[0]!.Texture!, got[1]!.Texture!);
        Assert.Equal((20, 20, 5, 255), (square.Width, square.Height, square.Pixels[0], square.Pixels[3]));
        // Four bytes make a pixel. The corner lies outside the circle and is clear, while the
        // pixel at column 10, row 10 is opaque.
        Assert.Equal((0, 0, 255), (round.Pixels[0], round.Pixels[3], round.Pixels[(10 * 20 + 10) * 4 + 3]));
        // No frame passes before the check, so a picture that is already loaded must be handed
        // over at once.
        Loader.Load(Address, got.Add, roundMask: true);
        Assert.Same(got[1], got[2]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("file:///etc/passwd")]
    [InlineData("house://portraits/../ud.json")]
    [InlineData(Address)]
    public void What_is_no_picture_of_the_web_or_the_house_gives_none_and_is_not_kept(string address)
    {
        using var game = TestLeague.Start(services: new HouseGames());
        // The bytes match the size, 5000 * 1 * 3, yet the loader refuses the picture and removes
        // it from the disk.
        Disk.Store(Address, Png.Of(5000, 1, new byte[15_000]));
        List<Sprite?> got = [];
        Loader.Load(address, got.Add);
        while (got.Count == 0) game.Step();
        Assert.Null(Assert.Single(got));
        Assert.Null(Disk.TryRead(address));
    }

    [Fact]
    public void The_longest_unused_picture_makes_room()
    {
        using var game = TestLeague.Start();
        var large = new byte[4 << 20];
        Disk.Store("a", large);
        Disk.Store("b", large);
        // Stored twice, "b" must count once: two pictures of 4 MiB fit and three don't, so a
        // double count would have pushed out "a".
        Disk.Store("b", large);
        Disk.Touch("a");
        Disk.Store("c", large);
        Assert.Equal(["a", "c"], ((string[])["a", "b", "c"]).Where(static name => Disk.TryRead(name) != null));
    }

    [Theory]
    [InlineData("{\"version\":1,\"entries\":[")]
    [InlineData("{\"version\":1,\"entries\":[null,{\"key\":\"../mine\",\"size\":1}]}")]
    public void A_bad_index_costs_the_pictures_and_nothing_else(string index)
    {
        var files = new MemoryStorage();
        using (TestLeague.Start(files)) Disk.Store(Address, [1]);
        // Written between two games, so the second one meets the bad index. One of its keys points
        // out of the cache folder at "mine", which must survive.
        files.Write(Index, index);
        files.Write("mine", "kept");
        using var game = TestLeague.Start(files);
        Assert.Null(Disk.TryRead(Address));
        Assert.Equal([Index, "mine"], files.Names().Where(static name => name == "mine" || name.StartsWith("avatar_cache")).Order());
    }
}
