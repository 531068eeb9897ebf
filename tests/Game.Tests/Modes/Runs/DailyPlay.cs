/*
 * Starts the whole game for tests of a daily mode and stands in for its ad service and its event
 * collector. The constructor connects itself in both roles, unlocks both modes and waits for the
 * lobby, so a test can press Play at once. Press, Start, Pass and Leave take a run through its
 * stages. An ad that the game shows is held in _ad until EndAd answers it, and callbacks that wait
 * for an ad are kept in _waiting until HasAds is set.
 */
using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>The whole game in its lobby with both daily modes open, and one of them to be played. Ads do what the test says.</summary>
sealed class DailyPlay : IDisposable, IRewardedManager, IEventCollector
{
    public const string Infinite = "infinite", Timed = "time_attack";

    /// <summary>
    /// Callbacks of those who asked for an ad while there was none. Each is called once and then
    /// forgotten.
    /// </summary>
    readonly List<Action> _waiting = [];
    readonly string _mode;
    (Action Success, Action Failure)? _ad;

    /// <param name="isNews">The lobby has yet to tell that the modes are open.</param>
    public DailyPlay(string mode, IStorage? files = null, bool showsTutorials = false, bool isNews = false)
    {
        _mode = mode;
        Game = TestGame.Start(new Devices { Storage = files ?? new MemoryStorage() });
        // Connected before the app begins, so that the game finds these two services as it loads.
        new SpindriftApp { ShowsTutorials = showsTutorials }.Connect<IRewardedManager>(this).Connect<IEventCollector>(this).BeginAndLoad();
        foreach (var key in (string[])[InfiniteConfig.BlockKey, TimeAttackConfig.BlockKey])
            Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + key, 1);
        if (isNews) Uninvited.Welcome();
        else
        {
            // Marks both announcements as seen, so that neither popup gets in the way of a test
            // that isn't about them.
            Resolver.Need<InfiniteManager>().Progress.MarkUnlockPopupShown();
            Resolver.Need<TimeAttackManager>().Progress.MarkUnlockPopupShown();
        }
        AwaitLobby();
    }

    public static TheoryData<string> Both => [Infinite, Timed];

    public TestGame Game { get; }

    /// <summary>
    /// Looked up at each call. A name other than the timed mode's gives the infinite one.
    /// </summary>
    public IDailyRunMode Mode => _mode == Timed ? Resolver.Need<TimeAttackManager>() : Resolver.Need<InfiniteManager>();

    public DailyRunSession Run => Mode.CurrentRun!;

    public LevelManager Level => LevelManager.Instance!;

    public IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    /// <summary>The mode's reports, without its prefix.</summary>
    public List<(string Name, Dictionary<string, object> Values)> Reports { get; } = [];

    public int WaitingForAd => _waiting.Count;

    public bool IsAdShown => _ad != null;

    public bool HasAds
    {
        get;
        set
        {
            field = value;
            // Copied and cleared before the calls, because a callback may ask for ads again and
            // add to the list while it is being walked.
            Action[] waiting = [.. _waiting];
            _waiting.Clear();
            foreach (var ready in waiting) ready();
        }
    } = true;

    public InfinitePlayResult Press()
    {
        var answers = new List<InfinitePlayResult>();
        Mode.Attempts.Play(answers.Add);
        // The answer must come before Play returns, and only once: none or two would fail here.
        return Assert.Single(answers);
    }

    /// <summary>Presses Play, and waits until the ball flies.</summary>
    public void Start()
    {
        Assert.Equal(InfinitePlayResult.Started, Press());
        Until(() => Run.IsStarted);
    }

    /// <summary>Breaks so many rings at once.</summary>
    public void Pass(int rings)
    {
        for (var i = 0; i < rings; i++)
        {
            // The current ring has to be worked out again after each kill, otherwise the next pass
            // would hit the same ring.
            Level.Rings[Level.CurrentRingID].Kill();
            Level.CalculateCurrentRing();
        }
    }

    public void Leave()
    {
        Level.ExitLevelFromMenu();
        // Checked before the scene is left, so that the exit from the level itself must have
        // finished the run.
        Assert.True(Run.IsFinished);
        ModeExit.LeaveToLobby();
        AwaitLobby();
    }

    /// <summary>Until that window is the topmost.</summary>
    public T Await<T>() where T : UIDisplayWindow
    {
        Until(static () => Uninvited.GiveWayTo<T>(static () => OpenPopups.Current.TopWindow is T { IsHiding: false }));
        return (T)OpenPopups.Current.TopWindow!;
    }

    /// <summary>From now on that window cannot be made.</summary>
    public void Break(PathAndBundleNamePair link)
    {
        Bundle.Register<SceneObject>(link.assetBundleName, link.fullPath, static () => throw new InvalidOperationException("planted"));
        // Announces the error by the text of the exception thrown above.
        Game.Expect("planted");
    }

    public void EndAd(bool isWatched)
    {
        // Fails if no ad is being shown. The ad is cleared before the answer goes out, so a
        // callback that shows another one doesn't have it wiped.
        var (success, failure) = _ad!.Value;
        _ad = null;
        (isWatched ? success : failure)();
    }

    public void AwaitLobby() =>
        Until(() => Game.Game.Scenes.Active == LobbyContext.Name && Resolver.Need<IInGameEntry>().CanEnterInGame);

    public void Until(Func<bool> isSo) => Game.Until(isSo);

    public void Dispose() => Game.Dispose();

    bool IRewardedManager.HasReadyAds(string placement, Action? ready)
    {
        // Keeps the callback only when there is no ad. A caller that passes none is just told the
        // state.
        if (!HasAds && ready != null) _waiting.Add(ready);
        return HasAds;
    }

    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) =>
        _ad = (success, failure);

    void IEventCollector.Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters)
    {
        // Keeps the played mode's events and cuts off the prefix with its underscore:
        // infinite_attempt_spent becomes attempt_spent. The values are copied into a new
        // dictionary.
        if (name.StartsWith(_mode + "_", StringComparison.Ordinal)) Reports.Add((name[(_mode.Length + 1)..], new(parameters!)));
    }

    void IEventCollector.Flush() { }
}
