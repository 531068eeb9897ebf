/*
 * Runs the lobby's rating request from the check to the follow-up. Start loads the settings,
 * CheckCondition decides by platform switch, campaign runs, earlier answers and cooldown, and
 * Execute saves and reports the request before it starts Ask. Ask waits for RatingScreen to close,
 * then goes on to the store or to AskWhy if stars were given, and finishes the step. DebugShow
 * takes the same path with counts false, which leaves out saving, reporting and FinishExecute.
 */
using Spindrift.Lobby;
using Spindrift.PublisherSdk;
using Spindrift.Reports;

namespace Spindrift.Engagement;

/// <summary>A step of the lobby that asks for a rating. Four or five stars lead to the store, fewer to a mail to the studio.</summary>
public sealed class RateUsPopupScenario : AbstractScenarioItem, ISceneComponent
{
    public const string SUPPORT_EMAIL_KEY = "supportEmail";

    RateUsSettings? _settings;
    /// <summary>
    /// Set by Ask while its windows are open; DebugShow reads it to refuse a second request.
    /// </summary>
    bool _isShowing;

    public override bool IsRemovable => true;

    public override bool IsPopupScenario => true;

    static RateUsUserData Record => RateUsUserData.Current;

    static int Runs => Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();

    /// <summary>Created when it is first needed, which is never in most lobbies.</summary>
    RatingPopupFactory Factory
    {
        get
        {
            if (field is null) Object.Add(field = new());
            return field;
        }
    }

    /// <summary>Opens the rating dialog of the store, or its page if there is no such dialog.</summary>
    public static void OpenStore() => new RateUsPlatformHandler(new RateUsConfig()).RequestReview();

    public static void SendFeedbackEmail(string text, int stars) => EMailHelper.SendEMail(
        Resolver.Need<GameParameters>().GetString(SUPPORT_EMAIL_KEY, CustomBuildSettings.Instance.supportEmail),
        "Feedback", $"{text}\n\nRating: {stars}", "");

    public override bool CheckCondition()
    {
        // Before Start has run, _settings is null, and the pattern makes this false.
        if (_settings is not { Enabled: true } || Runs < _settings.MinAttempt || !Record.MayBeAsked) return false;
        var days = (TimeUtils.GetUnixTimeStamp() - Record.LastShowUnix) / (double)TimeUtils.DAY_SECONDS;
        var cooldown = Record.LastStars <= 0 ? _settings.NoRatingCooldownDays : _settings.LowRatingCooldownDays;
        // With the default 2 days and no rating, 1.5 days is too soon. A saved time of 0 means no
        // request yet, and negative days mean the clock now lies before the saved time; both allow
        // asking instead of waiting.
        return Record.LastShowUnix <= 0 || days < 0 || days >= cooldown;
    }

    public override void Execute()
    {
        (Record.ShowCount, Record.LastShowUnix) = (Record.ShowCount + 1, TimeUtils.GetUnixTimeStamp());
        Report("rate_us_shown", new() { ["show_count"] = Record.ShowCount });
        Run(Ask(counts: true));
    }

    /// <summary>Asks for a rating now, without saving or reporting anything. Returns false if it is already being shown.</summary>
    public bool DebugShow()
    {
        if (_settings is null || _isShowing) return false;
        Run(Ask(counts: false));
        return true;
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(RateUsPopupScenario), this);

    protected override void Start() => _settings = new(RateUsSettings.Block);

    /// <summary>
    /// The mail handler is added before the return, so an uncounted screen still sends mail and
    /// skips just the reports.
    /// </summary>
    internal IEnumerator AskWhy(int stars, bool counts) => Factory.ShowAndWait(RatingPopups.Feedback, window =>
    {
        var screen = (RatingFeedbackScreen)window;
        screen.OnSend += text => SendFeedbackEmail(text, stars);
        if (!counts) return;
        screen.OnSend += _ => Report("rate_us_feedback", new() { ["stars"] = stars, ["action"] = "send" });
        screen.OnDecline += _ => Report("rate_us_feedback", new() { ["stars"] = stars, ["action"] = "decline" });
    });

    static void Report(string name, Dictionary<string, object> values)
    {
        values["attempt"] = Runs;
        AnalyticSender.Instance?.SendEvent(name, values);
    }

    static void Note(int stars, bool neverAsk)
    {
        // Closing without an answer leaves LastStars alone: a player who gave 2 stars earlier
        // keeps the low-rating cooldown.
        if (neverAsk) Record.NeverAsk = true;
        else if (stars > 0) Record.LastStars = stars;
        if (stars > 0) Report("rate_us_rated", new() { ["stars"] = stars });
        else Report(neverAsk ? "rate_us_never_ask" : "rate_us_closed", new() { ["show_count"] = Record.ShowCount });
    }

    IEnumerator Ask(bool counts)
    {
        _isShowing = true;
        // The handlers fill these locals while the window is open; 0 and false after it closes
        // mean that the player gave no answer.
        var (stars, neverAsk) = (0, false);
        yield return Factory.ShowAndWait(RatingPopups.Rating, window =>
        {
            var screen = (RatingScreen)window;
            screen.Setup(showNeverAsk: !counts || Record.ShowCount >= _settings!.NeverAskFromShow);
            screen.OnRated += given => stars = given;
            screen.OnNeverAsk += () => neverAsk = true;
        });
        if (counts) Note(stars, neverAsk);
        if (stars > 0 && _settings!.LeadsToStore(stars)) OpenStore();
        else if (stars > 0) yield return AskWhy(stars, counts);
        _isShowing = false;
        if (counts) FinishExecute();
    }
}
