/*
 * Maps event ids to handlers that create a run at a level's start, add boosts to it and complete
 * it on a win or loss. The handlers share the run in _levelModel, which is also the newest entry
 * of the profile's LevelModels, so changing it changes the record. A start alone does not save the
 * profile here; End does.
 */
using System.Globalization;

namespace Spindrift.Framework;

/// <summary>Records runs of levels, from the events at their start and end.</summary>
public sealed class UserProfileLevelInfoController : BaseUserProfileInfoController, IGameEventObserver
{
    public const int MAX_STORED_LEVELS = 200;

    readonly Dictionary<string, Action<GameEventsArgs>> _levelActions;

    /// <summary>The last run that has started. Other events are ignored before the first run of this launch.</summary>
    UserLevelModel? _levelModel;

    /// <summary>
    /// Leaving early is handled as a loss.
    /// </summary>
    public UserProfileLevelInfoController() => _levelActions = new()
    {
        [StartScenarioEvents.StartLvl.name] = OnLevelStarted,
        [WinScenarioEvents.Win.name] = OnLevelWin,
        [LoseScenarioEvents.Lose.name] = OnLevelLose,
        [LoseScenarioEvents.PrematureExit.name] = OnLevelLose,
        [BoostEvents.BoostUsing.name] = OnBoostUsing,
    };

    /// <summary>Returns the current level; used if a level's title is not a number. Set by the code that knows it.</summary>
    public Func<IInGameModel?>? LevelInPlay { get; set; }

    public override void Initialize(UserProfileProvider profileProvider)
    {
        // Must come before subscribing, because the handlers rely on UserProfile being set.
        base.Initialize(profileProvider);
        if (D.I<IGameEventObserverble>() is not { } events) return;
        foreach (var id in _levelActions.Keys) events.Subscribe(this, id);
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs) => _levelActions.GetValueOrDefault(eventId)?.Invoke(gameEventArgs);

    void OnLevelStarted(GameEventsArgs args)
    {
        var (now, runs) = (DateTimeProvider.Now, UserProfile!.LevelModels);
        // A title "12" gives level 12; other titles fall back to LevelInPlay, and to 0 if that
        // gives nothing.
        if (!int.TryParse(args.GetArg(StartScenarioEvents.StartLvl.Args.lvlTitle) as string, CultureInfo.InvariantCulture, out var level))
            level = LevelInPlay?.Invoke()?.LevelNumber ?? 0;
        runs.Add(_levelModel = new UserLevelModel { Level = level, StartTime = now });
        // Drops the oldest runs: with 201 entries, the first one goes.
        runs.RemoveRange(0, Math.Max(0, runs.Count - MAX_STORED_LEVELS));
        // Closes runs left without an end. The new run is included, so its end equals its start
        // until End sets the real time.
        foreach (var run in runs)
            if (run.EndTime == default) run.EndTime = now;
        OnDataUpdated();
    }

    void OnLevelWin(GameEventsArgs args)
    {
        if (_levelModel is not { } run) return;
        run.stars = args.GetArg(WinScenarioEvents.Win.Args.currentStarCount) as int? ?? 0;
        // Replaying level 5 after winning level 9 leaves 9.
        UserProfile!.MaximalWonLevel = Math.Max(UserProfile.MaximalWonLevel, run.Level);
        End(run, isWin: true, progress: 1);
    }

    void OnLevelLose(GameEventsArgs args)
    {
        if (_levelModel is { } run) End(run, isWin: false, args.GetArg(LoseScenarioEvents.Lose.Args.progress) as float? ?? 0);
    }

    void OnBoostUsing(GameEventsArgs args)
    {
        if (args.GetArg(BoostEvents.BoostUsing.Args.boostName) is string boost) _levelModel?.UsedBoosts.Add(boost);
    }

    void End(UserLevelModel run, bool isWin, float progress)
    {
        (run.IsWin, run.progress, run.EndTime) = (isWin, progress, DateTimeProvider.Now);
        // Raised after the run's fields are set, so listeners find the finished result.
        UserProfile!.OnLevelDataAdded();
        UserProfile.SaveUserProfile();
        OnDataUpdated();
    }
}
