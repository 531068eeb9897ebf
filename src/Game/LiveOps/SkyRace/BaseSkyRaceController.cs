using System.Globalization;

namespace Spindrift.LiveOps;

/// <summary>
/// The racers of the sky race and their places. Only the starting times of bots are stored, since their scores follow from the clock. It
/// belongs to the event's object and outlives scenes.
/// </summary>
public partial class BaseSkyRaceController : Component, IGameEventObserver
{
    public const string UserName = "user";

    internal const string opponentsProgressDataKey = "skyRaceOpponentsProgress";

    const char botsTimeStartSeparator = ';';

    public required SkyRaceEvent skyRaceEvent;
    public int maxEventLvlsProgress = 15;
    public SkyRaceOpponentsProfiles opponentsProfiles = new();
    public SkyRaceRewardsController rewardsController = new();

    /// <summary>Decides which levels count; if null, all do.</summary>
    public TargetLevelChecker? levelChecker;

    readonly List<SkyRaceTimerBot> timerBots = [];

    public event Action? SomethingChangedEvent
    {
        add => skyRaceEvent.SomethingChangedEvent += value;
        remove => skyRaceEvent.SomethingChangedEvent -= value;
    }

    public event Action? OnEventAccepted
    {
        add => skyRaceEvent.OnEventAccepted += value;
        remove => skyRaceEvent.OnEventAccepted -= value;
    }

    /// <summary>The bots, followed by the player. Empty until the race is accepted.</summary>
    public SkyRacePlayerData[] CurPlayersData { get; private set; } = [];

    /// <summary>The racers by place, first place first.</summary>
    public SkyRacePlayerData[] SortedCurPlayersData { get; private set; } = [];

    public SkyRacePlayerData? CurUserData => CurPlayersData.LastOrDefault();

    /// <summary>Shared by all races, since it subscribes to the player's data for good.</summary>
    public SkyRaceAnimData AnimData => field ??= new SkyRaceAnimData(prefsManager);

    public int MaxLvlsProgress => maxEventLvlsProgress;

    /// <summary>While the player has this many points, a bot that has as many waits.</summary>
    public int BotPauseLvlsProgress => maxEventLvlsProgress - 1;

    public int UserLevelProgress => skyRaceEvent.LevelsProgress;

    public bool IsEventAccepted => skyRaceEvent.IsEventAccepted;

    public bool IsActive => skyRaceEvent.IsActive;

    public bool IsTargetLevel => levelChecker?.Status ?? true;

    public bool IsInternetAvailable => skyRaceEvent.IsInternetAvailable;

    public ITimer EventTimer => skyRaceEvent.Timer;

    public SkyRaceRewardsController RewardsController => rewardsController;

    static PersistentPrefsManager prefsManager => Resolver.Need<PersistentPrefsManager>();

    public virtual int GetAmountOfBots() => 0;

    public virtual void OnNext(string eventId, GameEventsArgs gameEventArgs) => ApplyUserProgress();

    /// <summary>Accepts the race, and starts the bots. Does nothing without a connection.</summary>
    public void GrantEventAccess()
    {
        if (IsInternetAvailable && IsActive && !IsEventAccepted) Begin(DateTimeProvider.UtcNow);
    }

    /// <summary>Counts a won level. A win without a connection never counts.</summary>
    public void ApplyUserProgress()
    {
        if (CurUserData is not { IsAtTarget: false } user || !IsInternetAvailable || !IsTargetLevel) return;
        user.SetPlayerScore(UserLevelProgress + 1);
        skyRaceEvent.LastTimeProgressUpdate = user.LastAddScoreTime;
        SaveWinners();
        skyRaceEvent.LevelsProgress = user.playerScore;
    }

    public void OpenEventMainPopup() => skyRaceEvent.ShowProgressExternal();

    public void OpenEventMainPopupByScenario() => skyRaceEvent.OpenMainPopupByScenario();

    /// <param name="start">The start in universal time.</param>
    internal void Begin(DateTime start)
    {
        StoreStart(start);
        CommonInit();
        skyRaceEvent.GrantAccess();
    }

    protected virtual AbstractBotBehaviour GetBotBehaviour(int index, SkyRacePlayerData data) =>
        new ConstantIntervalBotBehaviour(300 * (index + 1));

    /// <summary>Creates the racers from the stored data and the clock.</summary>
    protected virtual void CommonInit()
    {
        StopRacing();
        Resolver.Need<IGameEventObserverble>().Subscribe(this, WinScenarioEvents.Win.name);
        opponentsProfiles.Init(prefsManager, GetAmountOfBots());
        var (names, avatars) = (opponentsProfiles.LoadOpponentsNames(), opponentsProfiles.LoadOpponentsAvatars());
        var starts = Stored(opponentsProgressDataKey, botsTimeStartSeparator);
        if (Array.Exists(starts, static start => Instant(start) > DateTimeProvider.UtcNow))
        {
            // The race was begun while the clock was ahead, and the bots would wait for that time.
            StoreStart(DateTimeProvider.UtcNow);
            starts = Stored(opponentsProgressDataKey, botsTimeStartSeparator);
        }
        for (var i = 0; i < names.Length; i++)
        {
            var bot = new SkyRacePlayerData(names[i], 0, i, Instant(starts.ElementAtOrDefault(i)), MaxLvlsProgress, avatars[i]);
            timerBots.Add(new SkyRaceTimerBot(new BotSetting(bot, GetBotBehaviour(i, bot), OnBotScoreAdded)));
        }

        var user = new SkyRacePlayerData(
            UserName, UserLevelProgress, names.Length, DateTime.MinValue, MaxLvlsProgress, "", true, skyRaceEvent.LastTimeProgressUpdate);
        CurPlayersData = [.. timerBots.Select(static bot => bot.playerData), user];
        RestoreWinners();
        SaveWinners();
    }

    protected override void Wake()
    {
        skyRaceEvent.RaceActivatedEvent += Init;
        skyRaceEvent.OnDeactivate += OnDeactivate;
        skyRaceEvent.SettlingEvent += QueueUnpaidReward;
        skyRaceEvent.SyncedEvent += FollowOtherDevice;
    }

    protected override void Destroyed()
    {
        StopRacing();
        skyRaceEvent.RaceActivatedEvent -= Init;
        skyRaceEvent.OnDeactivate -= OnDeactivate;
        skyRaceEvent.SettlingEvent -= QueueUnpaidReward;
        skyRaceEvent.SyncedEvent -= FollowOtherDevice;
    }

    static string[] Stored(string key, char separator) =>
        prefsManager.Get(key)?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>A bot's starting time; now if it cannot be read.</summary>
    static DateTime Instant(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
            ? DateTimeProvider.ToUniversal(time)
            : DateTimeProvider.UtcNow;

    void StoreStart(DateTime start) => prefsManager.Set(opponentsProgressDataKey, string.Join(
        botsTimeStartSeparator, Enumerable.Repeat(start.ToString("o", CultureInfo.InvariantCulture), GetAmountOfBots())));

    void Init()
    {
        skyRaceEvent.Setup(MaxLvlsProgress);
        rewardsController.Init();
        if (!IsEventAccepted) return;

        CommonInit();
        if (IsUserRewarded) OnRewardActionFinished();       // the game was closed while the reward was being shown
        else CheckBotsWinners();
    }

    /// <summary>
    /// Reads everything again after another device has changed the race. It may have begun or been paid there, and a remembered place would
    /// pay again.
    /// </summary>
    void FollowOtherDevice()
    {
        DropRacers();
        Init();
        skyRaceEvent.NotifySomethingHappened();
    }

    void OnBotScoreAdded(SkyRaceTimerBot bot, int score)
    {
        var isHeld = UserLevelProgress == BotPauseLvlsProgress && bot.playerData.playerScore == BotPauseLvlsProgress;
        if (bot.IsLate) CommonInit();       // the device was asleep: all bots catch up, as after a launch
        else if (!isHeld) bot.playerData.AddScore(score);
        SaveWinners();
        CheckBotsWinners();
    }

    /// <summary>Sorts the racers. Winners keep the order in which they arrived, even if the clock changes.</summary>
    void UpdatePlayersData()
    {
        SortedCurPlayersData =
            [.. CurPlayersData.OrderDescending().OrderBy(racer => WinnerNamed(racer.PlayerName)?.playerPlace ?? Winners)];
        for (var place = 0; place < SortedCurPlayersData.Length; place++) SortedCurPlayersData[place].PlayerPlace = place;
    }

    void DropRacers()
    {
        StopRacing();
        _finishing?.Stop();
        curWinners.Clear();
        CurPlayersData = SortedCurPlayersData = [];
    }

    void StopRacing()
    {
        Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, WinScenarioEvents.Win.name);
        foreach (var bot in timerBots) bot.StopBotTimer();
        timerBots.Clear();
    }
}
