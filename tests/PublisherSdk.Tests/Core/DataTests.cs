/*
 * Checks the parts of the core that store or convert data: the log level, user ids, deep links, ad
 * counters and the move from one data store to another. Each test builds its own `TestGame` or
 * `TestSdk` and disposes it at the end, because preferences and services are reached through
 * static classes. `OldStore` is the source for the migration test.
 */
namespace Spindrift.Tests;

public sealed class DataTests
{
    /// <summary>
    /// An empty or unknown level falls back to that of the build, which lets warnings through but
    /// not information. "None" silences all three calls, and "error" is understood in lower case,
    /// or the warning would show.
    /// </summary>
    [Theory]
    [InlineData("", "Orbisk:W: w")]
    [InlineData("loud", "Orbisk:W: w")]
    [InlineData("None", "")]
    [InlineData("error", "")]
    [InlineData("Info", """Orbisk:I: i|Orbisk:W: w|Orbisk:I: S: E: {"a":1}""")]
    public void A_stored_level_counts_before_that_of_the_build(string stored, string lines)
    {
        using var game = TestGame.Start();
        Preferences.Set(LoggingSettings.LogLevelKey, stored);
        Orbisk.Logger.LogInfo(static () => "i");
        Orbisk.Logger.LogWarning("w");
        Orbisk.Logger.LogEvent("S", "E", new Dictionary<string, object> { ["a"] = 1 });
        Assert.Equal(lines, string.Join('|', game.Log.Select(static line => line.Text)));
    }

    [Fact]
    public void The_id_of_the_attribution_is_that_of_the_ads_too_and_is_told_once()
    {
        using var sdk = new TestSdk();
        List<string> told = [];
        Orbisk.UserIdStorage.AppsFlyerIdChanged += told.Add;
        Orbisk.UserIdStorage.AdvertisingCustomIdChanged += told.Add;
        var setter = Orbisk.ServiceLocator.Resolve<IUserIdStorageSetter>()!;
        setter.SetAppsFlyerId(" x ");
        setter.SetAppsFlyerId("x");
        // The two entries stand for the two events. The second call raises neither, because " x "
        // was trimmed before it was kept and compared.
        Assert.Equal(["x", "x"], told);
        Assert.False(Orbisk.UserIdStorage.GetFirebaseId(out _));
    }

    [Fact]
    public void A_link_is_taken_apart_into_values_of_their_own_kinds()
    {
        using var sdk = new TestSdk();
        const string Link = "app://open/path?a=1&B=2.5&c=true&d=x%20y&token=YQ==&bare";
        var link = new PlinthDeepLinkData(DeepLinkType.Startup);
        link.SetUrl(Link);
        // The order is alphabetical without regard to case. Numbers and booleans get their own
        // types, `%20` is decoded, `YQ==` keeps its equals signs, and `bare`, which has none, is
        // left out.
        Assert.Equal(["a", "B", "c", "d", "host", "link", "path", "scheme", "token"], link.Data.Keys);
        Assert.Equal([1L, 2.5, true, "x y", "open", Link, "/path", "app", "YQ=="], link.Data.Values);
        Assert.True(link.IsActivated);

        // A new text replaces the old values altogether. `NaN` stays a string instead of becoming
        // a floating-point number.
        link.SetUrl("no link &n=NaN");
        Assert.Equal(["no link &n=NaN", "NaN"], link.Data.Values);
    }

    [Fact]
    public void Only_ads_that_were_watched_count_for_the_lifetime()
    {
        using var sdk = new TestSdk();
        Preferences.Set("Orbisk.InterstitialVideoCount", 4);
        var counter = new AdvertisingShowCounter(AdType.Interstitial);
        counter.AdLoadFailed();
        counter.AdSuccessfullyShown();
        counter.AdFullyWatched();
        // The retry count reads 0 although a load failed, as a successful show came after it. The
        // stored lifetime count goes from 4 to 5, for the watched ad and not for the shown one.
        Assert.Equal((0, 2), (counter.RetryCounter.Count, counter.ShowInSessionCounter.Count));
        Assert.Equal(5, Preferences.GetInt("Orbisk.InterstitialVideoCount"));
    }

    [Fact]
    public void Data_are_carried_over_from_another_store_once_for_a_version()
    {
        using var sdk = new TestSdk();
        var (migrator, saver) = (Orbisk.ServiceLocator.Resolve<IDataServiceMigration>()!, Orbisk.ServiceLocator.Resolve<IDataSaver>()!);
        migrator.SetPreviousDataSaver(new PrefsDataSaver());
        Assert.False(migrator.ShouldMigrateData("3"));

        // Typed as the interface because `OldStore` declares neither `SetDate` nor `SetBool`; they
        // come with `IDataSaver`.
        IDataSaver old = new OldStore();
        var day = new DateTime(2026, 3, 2, 1, 2, 3, DateTimeKind.Utc);
        old.SetDate("day", day);
        old.SetBool("on", true);
        migrator.SetPreviousDataSaver(old);
        Assert.True(migrator.ShouldMigrateData("3"));
        migrator.MigrateDateTime("day");
        migrator.MigrateBool("on");
        // The old store throws for a missing key, so the migrator has to ask `HasKey` first, and
        // must not create the key in the new store.
        migrator.MigrateInt("absent");
        migrator.FinishedDataMigration("3");
        Assert.Equal((day, true, false), (saver.GetDate("day", default), saver.GetBool("on"), saver.HasKey("absent")));
        // Finishing is remembered by version: "3" is done, while "4" would migrate again.
        Assert.Equal((false, true), (migrator.ShouldMigrateData("3"), migrator.ShouldMigrateData("4")));
    }

    /// <summary>
    /// Keeps boxed values in memory. The getters ignore the default they are given: a missing key
    /// throws, and so does a value of another type.
    /// </summary>
    sealed class OldStore : Dictionary<string, object>, IDataSaver
    {
        public void DeleteAll() => Clear();

        public void DeleteKey(string prefsKey) => Remove(prefsKey);

        public void Save() { }

        public bool HasKey(string prefKey) => ContainsKey(prefKey);

        public int GetInt(string prefKey, int noKeyValue) => (int)this[prefKey];

        public float GetFloat(string prefKey, float noKeyValue) => (float)this[prefKey];

        public string GetString(string prefKey, string noKeyValue) => (string)this[prefKey];

        public void SetInt(string prefKey, int setValue, bool forceSave) => this[prefKey] = setValue;

        public void SetFloat(string prefKey, float setValue, bool forceSave) => this[prefKey] = setValue;

        public void SetString(string prefKey, string setValue, bool forceSave) => this[prefKey] = setValue;
    }
}
