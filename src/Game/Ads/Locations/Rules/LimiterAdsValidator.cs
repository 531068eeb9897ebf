/*
 * Turns the block called limiterName into a Limiter and refuses once the ads at its locations
 * reach an amount within a time window or within the current run. Read replaces the Limiter when
 * the document changes, and profile updates and saves lead to Check, so the location hears of a
 * changed answer.
 */
namespace Spindrift.Ads;

/// <summary>Applies a limit from "limiters" in the document, which may count the ads of several locations together.</summary>
public class LimiterAdsValidator : BaseAdsValidator
{
    const int Off = -1;

    public string limiterName = "";

    /// <summary>Whether a reached limit also rules out tickets. If not, the answer is <see cref="AdValidationResult.Limited"/>.</summary>
    public bool strictLimit = true;

    Limiter? _limiter;
    string _invalidReason = "";

    public override string DebugNotValidReason => $"{base.DebugNotValidReason}. limitType: {_invalidReason}";

    static UserProfileController Profiles => Resolver.Need<UserProfileController>();

    /// <summary>Counts again on each call, so that an ad that has just ended is included before its record is stored.</summary>
    public override AdValidationResult Validate()
    {
        _invalidReason = "";
        if (_limiter is not { } limiter) return AdValidationResult.Valid;
        var level = AdAudience.Levels.GetUserLevel();
        // The lower bound is exclusive and the upper one inclusive: afterLevel 10 with untilLevel
        // 20 limits levels 11 to 20. Outside them nothing is counted.
        if (level <= limiter.AfterLevel || level > limiter.UntilLevel || !ShouldLimit(out _invalidReason)) return AdValidationResult.Valid;
        return strictLimit ? AdValidationResult.UnknownNotValid : AdValidationResult.Limited;
    }

    protected virtual bool ShouldLimit(out string reason)
    {
        reason = LimitsInterval(_limiter!) ? "interval" : LimitsRun(_limiter!) ? "ingame" : "";
        return reason != "";
    }

    protected override void Initialize()
    {
        AdAudience.Document.ChangedEvent += Read;
        Profiles.DataUpdated += OnProfile;
        Profiles.DataSaved += OnProfile;
        Read();
    }

    protected override void Release()
    {
        AdAudience.Document.ChangedEvent -= Read;
        Profiles.DataUpdated -= OnProfile;
        Profiles.DataSaved -= OnProfile;
    }

    static bool LimitsInterval(Limiter limiter)
    {
        var profile = AdAudience.Profile;
        // Refuses without counting: a fromDay of 2 rules out install days 0 and 1.
        if (profile.InstallDay() < limiter.FromDay) return true;
        if (limiter is { Interval: Off, Days: Off }) return false;
        var bySeconds = limiter.Interval == Off ? DateTime.MinValue : AdQuery.Ago(limiter.Interval);
        // Counts calendar days including today: 1 starts at today's midnight, 3 at midnight two
        // days ago. 0 starts tomorrow, so no record matches.
        var byDays = limiter.Days == Off ? DateTime.MinValue : AdQuery.Ago(Math.Max(-1, limiter.Days - 1.0) * TimeSpan.SecondsPerDay).Date;
        // The later start wins, so an ad must lie in both windows to count. A window that is off
        // starts at MinValue and never wins over one that is on.
        var ads = new AdQuery { At = limiter.Locations, Since = bySeconds > byDays ? bySeconds : byDays };
        return ads.Count(profile.AdvertisementModels) >= limiter.Amount;
    }

    /// <summary>
    /// Applies only in an InGame scene and counts from the start of the last level model. Without a
    /// level model there is no limit.
    /// </summary>
    static bool LimitsRun(Limiter limiter) => limiter.PerInGame != int.MaxValue
        && Resolver.Find<SceneLoaderManager>()?.ActiveSceneType == SceneType.InGame
        && AdAudience.Profile is { LevelModels: [.., var run] } profile
        && new AdQuery { At = limiter.Locations, Since = run.StartTime }.Count(profile.AdvertisementModels) >= limiter.PerInGame;

    void OnProfile(IUserProfileController controller) => Check();

    void Read()
    {
        var block = AdAudience.Document.Data["limiters"][limiterName];
        // A block without "locations" means no limit, and Validate then lets the ad pass.
        _limiter = block.HasKey("locations") ? new Limiter(block) : null;
        // During Initialize the location is not subscribed yet; it asks the rule itself
        // afterwards.
        Check();
    }

    sealed class Limiter(GameParametersCollection block)
    {
        public readonly HashSet<string> Locations = [.. block["locations"].Items().Select(static location => location.AsString(""))];

        public readonly int AfterLevel = block.GetInt("afterLevel", 0), UntilLevel = block.GetInt("untilLevel", int.MaxValue),
            FromDay = block.GetInt("fromDay", 0), Interval = block.GetInt("interval", Off), Days = block.GetInt("intervalDays", Off),
            Amount = block.GetInt("amount", 1), PerInGame = block.GetInt("perInGame", int.MaxValue);
    }
}
