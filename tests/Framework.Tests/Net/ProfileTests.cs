/*
 * Checks how a user profile is parsed, written, recovered after damage and changed by purchases,
 * ads and sessions. Launch starts a game on the test's one memory device and loads the profile, so
 * disposing that game and launching again shows what was saved. Controller and Profile go through
 * the static instance and so need a launched game. The first two tests use the model classes
 * directly and need no loaded profile.
 */
namespace Spindrift.Tests;

public sealed class ProfileTests
{
    const string File = UserProfileProvider.FILE_NAME;

    readonly MemoryStorage _device = new();

    static UserProfileController Controller => UserProfileController.Instance!;

    static AbstractUserProfileProvider Profile => Controller.UserProfile;

    /// <summary>
    /// The beforeLoaded action runs between the feature's Init and Finish, where the profile exists
    /// but its file has not been taken in yet.
    /// </summary>
    TestGame Launch(Action<TestGame>? beforeLoaded = null)
    {
        var game = TestGame.Start(new Devices { Storage = _device });
        Services.Add(new AppStateListener());
        new ProfileFeature().Init();
        beforeLoaded?.Invoke(game);
        game.Finish();
        return game;
    }

    [Fact]
    public void A_whole_profile_is_written_as_it_was_read()
    {
        using var game = TestGame.Start();
        // The text lists the fields in the order in which they are written, because the comparison
        // is between strings. The resource count 5000000000 is beyond the range of int and must
        // survive, as must the price with its comma.
        var text = """
            {"Id":1,"AmountMoneySpend":2.5,"AmountMoneySpentUsd":3.5,"AmountProductsBuy":4,"AvgPurchaseWeight":0.5,"LastPurchase":6,
            "LastPurchaseDateTime":"2026-01-02 03:04:05","IsOrganic":false,"AppInstallDate":"2025-01-02 03:04:05",
            "SocialNetworkIds":{"a":"b"},
            "LevelModels":[{"IsCompleted":"True","Episode":"","Level":7,"StartTime":"2026-01-01 10:00:00","IsWin":"True","stars":"2",
            "progress":"0.25","UsedBoosts":["x"],"movesTotal":"9","movesUsed":"8","resources":{"SOF2":5000000000}}],
            "SessionModels":[{"ID":5,"StartTime":"2026-01-03 10:00:00","EndTime":"2026-01-03 11:00:00","ExitSceneName":"L","LifeCount":4,
            "ExitLevel":"7"}],"PurchaseModels":[{"Date":"2026-01-01 10:00:00","Product":"p","Price":"1,99"}],"LocalPurchaseModels":[],
            "AdvertismentModels":[{"ShowDT":"2026-01-01 10:00:00","CloseDT":"2026-01-01 10:00:30","Location":"l","SessionId":5,"Type":0,
            "Revenue":0.25}],"AdvertismentVisitModels":[],"VipRewardModels":[],"ShowAds":false,"ShowInterstitialAds":true,
            "ShowBannerAds":false,
            "LastEnter":77,"maximalWonLevel":7,"focusGroupId":"2","questFocusGroupChangeAllowed":false,"currentFocusGroupInfo":{
            "levelsFocusGroup":2,"productsFocusGroup":3,"questsFocusGroup":4,"questStarsFocusGroup":5,"adaptivityVersion":6,"lastLevel":7,
            "parameters":{"boostHammerUnlock":1,"hornUnlock":2,"amuletMovesUnlock":3,"amuletBombUnlock":4,"boostCross":5,
            "boostSwapElements":6,
            "boostMixer":7,"boostHalfGridDamager":8,"boostMuchosDamagos":-1}},"higherUserAppVersion":"0.9","maxPriceUsd":1.5,"geo":"NZ"}
            """.ReplaceLineEndings("");
        var written = UserProfileModel.FromJson(JSON.Parse(text)!).ToJson().ToString();
        // Parsing and printing again removes differences in white space, so only content and order
        // count.
        Assert.Equal(text, System.Text.Json.Nodes.JsonNode.Parse(written)!.ToJsonString());
    }

    [Fact]
    public void Older_forms_and_the_groups_of_the_server_are_understood()
    {
        using var game = TestGame.Start();
        // 86400 seconds after the Unix epoch is 2 January 1970. The closing time is not given and
        // has to equal the showing time, the comma counts as a decimal point, and a missing type
        // means Rewarded.
        var ad = AdvertismentModel.FromJson(JSON.Parse("""{"ShowTime":86400,"Revenue":"0,25"}""")!)!;
        Assert.Equal((new DateTime(1970, 1, 2), 0.25f, AdsType.Rewarded), (ad.CloseTime, ad.revenue, ad.type));
        Assert.Equal(
            new DateTime(2024, 5, 13, 1, 2, 3), UserSessionModel.FromJson(JSON.Parse("""{"EndTime":"13.5.2024 1:2:3"}""")!)!.EndTime);
        // The prefix "current" is put before the field names, so currentLevelsFocusGroup fills
        // levelsFocusGroup. A last level that is the text "null" must not break the parsing.
        var group = FocusGroupInfo.FromJson(JSON.Parse("""{"currentLevelsFocusGroup":4,"currentLastLevel":"null"}""")!, 9, "current");
        Assert.True(group == new FocusGroupInfo(9) { levelsFocusGroup = 4, levelsAvailable = 300 });
        Assert.False(group == new FocusGroupInfo(9));
    }

    [Fact]
    public void What_is_set_before_the_load_lands_after_it_and_is_there_at_the_next_start_without_old_ads()
    {
        List<string> announced = [];
        using (var game = Launch(_ =>
        {
            // The handler has to be there before the load, or the first announcement of group "1"
            // would be missed.
            D.I<IQZFocusGroupProvider>()!.FocusGroupChanged += groups => announced.Add(groups.FocusGroup);
            Profile.MaximalWonLevel = 12;
            // The value set early is held back: reading still gives 0 here, and 12 is expected
            // only once the profile is loaded.
            Assert.Equal((0, "1"), (Profile.MaximalWonLevel, Profile.FocusGroupId));
        }))
        {
            Assert.True(_device.Exists(File));
            // Only the ad of 29 days should be left at the next start, hence the count of 1 below.
            foreach (var days in new[] { 31, 29 }) Profile.AddAdvertisement(new() { ShowTime = DateTimeProvider.Now.AddDays(-days) });
            Profile.SaveUserProfile();
            Assert.Equal(["1"], announced);
            Profile.FocusGroupId = "2";
            Profile.SaveUserProfile();
            // A second save with an unchanged group must not announce it again.
            Profile.SaveUserProfile();
            Assert.Equal(["1", "2"], announced);
        }
        using var again = Launch();
        Assert.Equal((12, "2", 1), (Profile.MaximalWonLevel, Profile.FocusGroupId, Profile.AdvertisementModels.Count));
        // Each of the two launches adds one session.
        Assert.Equal(2, Profile.SessionModels.DistinctBy(static session => session.LocalID).Count());
    }

    /// <summary>
    /// Two rows carry a readable level of 50 beside the damage, so a profile that was taken in
    /// halfway would show 50 and not 5.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"maximalWonLevel":50,"LevelModels":[""")]
    [InlineData("""{"maximalWonLevel":50,"LevelModels":5}""")]
    [InlineData("AAEAAAD/////AQAAAAAAAAA=")]
    public void A_damaged_profile_is_kept_aside_and_the_last_good_one_takes_its_place(string damaged)
    {
        using (var game = Launch())
        {
            Profile.MaximalWonLevel = 5;
            // With two finished saves, a copy that dates from the save before the last also holds
            // level 5.
            foreach (var _ in Enumerable.Range(0, 2))
            {
                Profile.SaveUserProfile();
                game.Finish();
            }
        }
        _device.Write(File, damaged);
        // The report that names the file comes during the load, so it has to be expected before
        // that.
        using var again = Launch(static game => game.Expect(File));
        Assert.Equal(5, Profile.MaximalWonLevel);
        Assert.Contains(_device.Names(), name => name != File && _device.Read(name) == damaged);
    }

    /// <summary>
    /// The most recent purchase wins and its age is cut to whole days: 2.9 gives 2. The value -1
    /// does not count as a purchase. A purchaser is someone whose last purchase is less than seven
    /// whole days old, as 6.5 and 7.5 show on either side of the limit.
    /// </summary>
    [Theory]
    [InlineData(12, 20, 2.9, 2, true)]
    [InlineData(12, 12, 15, 12, false)]
    [InlineData(-1, 900, 6.5, 6, true)]
    [InlineData(-1, 900, 7.5, 7, false)]
    [InlineData(3, 3, 30, 3, true)]
    public void The_latest_purchase_counts_whoever_knows_of_it(int told, int serverDays, double localDays, int days, bool isPurchaser)
    {
        using var game = Launch();
        (Profile.LastPurchase, Profile.LastServerPurchaseDateTime) = (told, DateTimeProvider.Now.AddDays(-serverDays));
        Profile.AddLocalPurchase(new PurchaseModel { Date = DateTimeProvider.Now.AddDays(-localDays) });
        Assert.Equal((days, isPurchaser, 1), (Profile.DaysSinceLastPurchase, Profile.IsPurchaser, Profile.PurchasesCount));
    }

    [Theory]
    [InlineData(29, 1)]
    [InlineData(31, 2)]
    public void Half_an_hour_away_begins_a_new_session_and_half_an_hour_of_play_does_not(int minutesAway, int sessions)
    {
        using var game = Launch();
        var recorder = D.I<UserProfileSessionInfoController>()!;
        // 2000 seconds are more than 33 minutes of play, which alone must not end the session. The
        // clock then jumps only while the game is paused.
        game.Step(2000, seconds: 1);
        game.Game.SetPaused(true);
        ((QuietClock)game.Game.Devices.WallClock).Begin += TimeSpan.FromMinutes(minutesAway);
        game.Game.SetPaused(false);
        Assert.Equal(sessions, Profile.SessionModels.DistinctBy(static session => session.LocalID).Count());
        Assert.Equal(recorder.CurrentSessionID, Profile.CurrentSession.LocalID);
    }

    [Fact]
    public void The_oldest_sessions_make_room_for_new_ones()
    {
        using var game = Launch();
        foreach (var id in Enumerable.Range(1, 300)) Profile.AddSession(new UserSessionModel { LocalID = id });
        // Of the ids 1 to 300 the last 200 stay, 101 to 300 in their order. The session that the
        // launch itself began is dropped as well.
        Assert.Equal(Enumerable.Range(101, 200), Profile.SessionModels.Select(static session => session.LocalID));
    }
}
