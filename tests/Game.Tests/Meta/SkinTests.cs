/*
 * Checks which skins and gems chests give, how cards unlock skins and what the ball wears. The
 * first tests build a SkinsManager from invented configurations with Skins and Skin, and draw
 * prizes from it directly. The last one launches the whole app twice on the same storage, to see
 * what outlives a restart. Card counts and the chosen skins are kept in Preferences, which the
 * tests also read and write behind the manager's back.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class SkinTests
{
    /// <param name="locked">The types that still have a locked skin, by their first letters.</param>
    /// <param name="shares">Per cent of the chests that hold a common, a rare and an epic skin, and gems.</param>
    [Theory]
    [InlineData(ChestType.RARE, "CRE", new[] { 65, 35, 0, 100 }, 2, 3)]
    [InlineData(ChestType.RARE, "RE", new[] { 0, 100, 0, 100 }, 2, 3)]
    [InlineData(ChestType.RARE, "E", new[] { 0, 0, 0, 100 }, 2, 3)]
    [InlineData(ChestType.EPIC, "CRE", new[] { 0, 100, 100, 100 }, 3, 5)]
    [InlineData(ChestType.EPIC, "CE", new[] { 0, 0, 100, 100 }, 3, 5)]
    [InlineData(ChestType.STORE, "CRE", new[] { 70, 25, 5, 0 }, 0, 0)]
    [InlineData(ChestType.STORE, "CE", new[] { 95, 0, 5, 0 }, 0, 0)]
    [InlineData(ChestType.STORE, "", new[] { 0, 0, 0, 100 }, 1, 2)]
    [InlineData(ChestType.COMM, "CRE", new[] { 70, 0, 0, 30 }, 1, 2)]
    [InlineData(ChestType.COMM, "RE", new[] { 0, 0, 0, 100 }, 1, 2)]
    public void A_chest_holds_locked_skins_and_gems_by_its_odds(ChestType chest, string locked, int[] shares, int fewestGems, int mostGems)
    {
        // With 2000 chests a share of 35 per cent scatters by about one point, so the tolerance of
        // 3 points below leaves room for chance.
        const int Chests = 2000;
        using var game = TestGame.Start();
        // A skin that needs 9999 cards stays locked through all the draws, one that needs 0 is
        // unlocked from the start.
        var skins = Skins(game, [
            .. Enum.GetValues<SkinType>().Select(type => Skin($"{type}", type, locked.Contains($"{type}"[0]) ? 9999 : 0)),
        ]);

        var prizes = Enumerable.Range(0, Chests).SelectMany(_ => skins.CalculatePrizes(chest)).ToLookup(static prize => prize.cardName);

        // Shares of 0 and 100 are rules, not odds, and must be met exactly. One chest can hold
        // several prizes, so a row may add up to more than 100.
        foreach (var (name, share) in ((string[])["COMMON", "RARE", "EPIC", "Gems"]).Zip(shares))
            Assert.Equal(share, 100.0 * prizes[name].Count() / Chests, tolerance: share % 100 == 0 ? 0 : 3);
        // A chest kind without gems leaves an empty list; the default 0 then stands for both the
        // fewest and the most.
        var gems = prizes["Gems"].Select(static prize => prize.count).DefaultIfEmpty().ToList();
        Assert.Equal((fewestGems, mostGems), (gems.Min(), gems.Max()));
    }

    [Fact]
    public void Skins_get_exactly_the_cards_that_they_miss_and_keep_them()
    {
        using var game = TestGame.Start();
        // Stored before the manager exists: one card of the four that Ball needs, hence the
        // progress of 0.25.
        Preferences.Set("sk_ba_Ball", 1);
        var skins = Skins(game, [Skin("Ball", SkinType.COMMON, 4)], [Skin("Trail", SkinType.COMMON, 7)]);
        // The tuple is evaluated from left to right, so the call has filled both out variables
        // before they are read.
        Assert.Equal((false, 0.25f, 1), (skins.GetBallSkinStatus(0, out var progress, out var cards), progress, cards));

        // Ball misses 3 cards and Trail 7. A total of 10 shows that no card is given beyond what a
        // skin needs.
        var given = 0;
        while (skins.HasLockedSkin(SkinType.COMMON)) given += skins.GetSkinInfo().count;

        Assert.Equal((10, 4, 7), (given, Preferences.GetInt("sk_ba_Ball", 0), Preferences.GetInt("sk_tr_Trail", 0)));
        Assert.True(skins.GetTrailSkinStatus(0, out _, out _));
        Assert.False(skins.CheckLockedSkin(SkinType.COMMON));
    }

    [Fact]
    public void The_ball_wears_what_was_chosen_also_after_a_restart_and_the_plain_skin_for_an_unknown_one()
    {
        // Shared by both launches; it is all that the second one knows of the first.
        var files = new MemoryStorage();
        using (var game = Run())
        {
            Assert.Equal(Color.White, Ball().Tint);
            var told = new List<int>();
            SkinsManager.OnChangeTrailSkinAction += told.Add;
            // The chain calls the setter twice with the same value, and the listener is expected
            // to hear of it both times.
            SkinsManager.Instance!.CurrentSkinTrailID = SkinsManager.Instance.CurrentSkinTrailID = 1;
            game.Step();
            Assert.Equal([1, 1], told);
            Assert.Equal(Palette.Azure, Ball().TrailTint);
            // No ball skin has this number. It is written past the manager, so the next launch has
            // to cope with it: the ball turns white while the trail keeps its choice.
            Preferences.Set("cu_ba_id", 99);
        }
        using (Run()) Assert.Equal((Color.White, Palette.Azure), (Ball().Tint, Ball().TrailTint));

        TestGame Run()
        {
            var game = TestGame.Start(new Devices { Storage = files });
            Assert.True(new SpindriftApp { Scene = Level.InGameContext.Name }.BeginAndLoad());
            game.Until(static () => LevelManager.Instance != null);
            return game;
        }

        // Looked up at each call, because the second launch has a level and a ball of its own.
        static BallLook Ball() => LevelManager.Instance!.m_player.m_baseImage!;
    }

    static SkinConfig Skin(string name, SkinType type, int cards) => new() { skinName = name, skinType = type, cardCount = cards };

    /// <summary>
    /// The services are in place before the manager is made and joins the scene, and the new
    /// resolver replaces whatever was registered before.
    /// </summary>
    static SkinsManager Skins(TestGame game, SkinConfig[] balls, SkinConfig[]? trails = null)
    {
        var services = new DIResolver();
        services.Register<IPrefs>(new PlayerData.EnginePrefs());
        Resolver.D = services;
        var skins = new SkinsManager { configBalls = balls, configTrails = trails ?? [] };
        game.Add(new SceneObject("Skins") { skins });
        return skins;
    }
}
