using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>
/// Runs one kind of the server's tournaments, one after the other. Its object is active exactly while one runs. This file has its settings
/// and states; the others have storage, server requests and screens.
/// </summary>
public partial class BaseTournamentController : Component, IValueObservable<bool>
{
    /// <summary>The phases in order. Stored as numbers.</summary>
    public enum States
    {
        INTRODUCTION = 0,
        QUALIFYING = 1,
        MAIN = 2,
        COUNTING = 3,
        REWARDING = 4,
        LEAGUE_UPDATE = 5,
        COMPLETED = 6,
        STANDBY = 7,
    }

    public string event_id = "", nameOfTournament = "";
    public string? tournament_prefix;
    public List<string> assetBundleNameList = ["tournament.hd", "tournamentlocation"];

    /// <summary>The last place that receives the same award as the tenth.</summary>
    public int rewardRubicon = 10;

    /// <summary>Signing up closes this many minutes before the tournament ends.</summary>
    public int requiredTimeTillEndInMinutes = 480;
    public int durationOfCountingInMinutes = 15;

    int levelShowFrom, levelsTillEnd, announceLevelShowFrom;
    string? questShowFrom, lastStoppedTournamentId;
    string debug_id = "";
    bool isInited;
    SceneLoaderManager _sceneLoader = null!;
    ILevelManager? _levels;
    AssetBundleLoader? _bundleLoader;
    bool _hasAskedForBundles;

    /// <summary>Raised with the previous state.</summary>
    public event Action<States>? CurrentStateChanged;
    public event Action? ReLogin, TournamentInited, SomethingChanged;
    public event Action<BaseTournamentController>? TournamentStoppedEvent;

    /// <summary>The id of the current or last tournament.</summary>
    public string id { get; private set; } = "";

    /// <summary>The player's stage by the server: 0 before signing up, 1 after, -1 while unknown.</summary>
    public int Stage { get; private set; } = -1;

    /// <summary>End of the main phase, in UTC.</summary>
    public DateTime EndOfTournament { get; private set; }

    public DateTime EndOfQualifying => EndOfTournament.AddMinutes(-requiredTimeTillEndInMinutes);

    public DateTime EndOfCounting => EndOfTournament.AddMinutes(durationOfCountingInMinutes);

    public bool SignUpForTournamentIsPossible => (EndOfTournament - DateTimeProvider.UtcNow).TotalMinutes > requiredTimeTillEndInMinutes;

    /// <summary>Counts down to the end of the main phase, then to the end of the counting.</summary>
    public ITimer Timer { get; } = new NotScriptletTimer();

    public Tournament Settings { get; private set; } = null!;

    public virtual bool Inited => isInited;

    public virtual States CurrentState
    {
        get => Inited ? (States)PrefsState : States.STANDBY;
        set => ChangeState(value);
    }

    public virtual bool IsStandby => CurrentState == States.STANDBY;

    public virtual bool IsIntroduction => CurrentState == States.INTRODUCTION;

    public virtual bool IsQualifying => CurrentState == States.QUALIFYING;

    public virtual bool IsMain => CurrentState == States.MAIN;

    public virtual bool IsTournamentInProgress => IsQualifying || IsMain;

    public virtual bool IsRewarding => CurrentState == States.REWARDING;

    public virtual bool IsCounting => CurrentState == States.COUNTING;

    public virtual bool IsCompleted => CurrentState == States.COMPLETED;

    public virtual bool IsLeagueUpdate => CurrentState == States.LEAGUE_UPDATE;

    public bool IsActive => Object.ActiveSelf && !IsStandby && !IsCompleted;

    public bool IsPreview => ConditionsForPreviewAreMet;

    /// <summary>Whether the player has just reached the first level with tournaments, and this one is about to begin.</summary>
    public bool IsStarted => ConditionsForStartAreMet && CurrentLevel == levelShowFrom && IsStandby;

    public bool AllBundlesAreLoaded => _bundleLoader is { Loaded: true };

    public int LevelShowFrom => levelShowFrom;

    /// <summary>How many levels the player has completed.</summary>
    public int CurrentLevel => (_levels?.GetUserLevel() ?? 0) - 1;

    public virtual bool ConditionsAreMet => isInited && AreBundlesStored;

    public virtual bool ConditionsForStartAreMet =>
        ConditionsAreMet && _levels?.GetAmountAvailableLevels() >= levelsTillEnd && CurrentLevel >= levelShowFrom
        && (string.IsNullOrEmpty(questShowFrom)
            || (Resolver.Find<IDialoguesModule>()?.GetQuestState(questShowFrom) >= QuestState.ReadyToBeAbandoned
                && SignUpForTournamentIsPossible));

    public virtual bool ConditionsForPreviewAreMet =>
        ConditionsAreMet && _levels?.GetAmountAvailableLevels() >= levelsTillEnd + levelShowFrom - CurrentLevel
        && CurrentLevel >= announceLevelShowFrom && CurrentLevel < levelShowFrom
        && string.IsNullOrEmpty(questShowFrom) && SignUpForTournamentIsPossible;

    public virtual ProductModel? GetReawrdProduct => IsQualifying || IsRewarding ? Settings.GetTotalAwardProduct(MyPlace) : null;

    public int BattlePassReward => Settings.GetBattlePassAward(MyPlace);

    bool AreBundlesStored => assetBundleNameList.TrueForAll(AssetBundleLocalStorage.ExistsDownloadedBundle);

    /// <summary>Called once, when the player's data is loaded.</summary>
    public virtual void Init(ServerSidePrefs serverPrefs, SceneLoaderManager sceneLoader)
    {
        Object.ActiveSelf = false;
        var entities = Resolver.Need<AbstractGEManager>();
        (_serverPrefs, _sceneLoader, _levels) = (serverPrefs, sceneLoader, entities.getLevelManager());
        Timer.TimeOutEvent += OnTimeOut;
        Settings = new Tournament(this, entities.getModelManager());
        Settings.SetRewardRubicon(rewardRubicon);
        if (CommonAssetBundleManager.Instance is { } bundles) assetBundleNameList = assetBundleNameList.ConvertAll(bundles.VariantedName);
        _bundleLoader = new AssetBundleLoader(assetBundleNameList, waitForDownload: true);
        Connect();
        isInited = true;
    }

    /// <summary>Requests a tournament from the server, and starts it if the answer allows.</summary>
    public virtual void Run(string? id)
    {
        if (string.IsNullOrEmpty(id)) DebugConsole.Log($"Tournament wasn't inited - no internet connection or id is null {id}");
        if (string.IsNullOrEmpty(id) || id == lastStoppedTournamentId) return;
        this.id = id;
        if (IsCompleted) StopTournament();
        else GetTournamentInfo();
    }

    public virtual bool StartTournament()
    {
        if (!Inited || !AreBundlesStored || (!HasPref(StateKey) && !ConditionsForStartAreMet))
        {
            Object.ActiveSelf = false;
            return false;
        }
        if (PrefsState == (int)States.STANDBY) SequenceNumber++;
        Object.ActiveSelf = true;
        RelaunchTimer();
        if (_hasAskedForBundles) OnAllBundlesLoaded();
        else _bundleLoader!.Load(OnAllBundlesLoaded, markBundlesAsImmortal: true);
        _hasAskedForBundles = true;
        CheckAndFixCurrentState();
        return true;
    }

    /// <summary>Moves to the main phase if the server says that the player has signed up.</summary>
    public void CheckAndFixCurrentState()
    {
        if (Stage == 1 && IsActive && (CurrentState < States.MAIN || !HasPref(StateKey))) CurrentState = States.MAIN;
    }

    public virtual void NextState()
    {
        if (IsQualifying && !SignUpForTournamentIsPossible)
        {
            CurrentState = States.COMPLETED;
            return;
        }
        if (IsStandby) return;      // no state follows it: a second press must not store an invalid one
        if (IsLeagueUpdate) NeedToShowFinishConversation = true;
        CurrentState++;
        if (Object.ActiveSelf || !Inited) return;
        if (CurrentState >= States.COUNTING) GetLeagueInfo();
        if (IsCompleted) StopTournament();
    }

    /// <summary>Ends this tournament, which is not run again.</summary>
    public virtual void StopTournament()
    {
        lastStoppedTournamentId = id;
        ResetTournament();
        Events.Tell(TournamentStoppedEvent, this);
    }

    public void StopTournamentSilent()
    {
        CurrentState = States.COMPLETED;
        StopTournament();
    }

    public bool CheckReward() =>
        IsRewarding || (IsQualifying && (Stage == 1 || Settings.TargetCompleted((int)CurrentState, PlayersScores)));

    /// <summary>
    /// Grants the reward and moves to the next state in the same frame. If the shop refuses the reward, it can still be claimed.
    /// </summary>
    public virtual void GetCurrentReward()
    {
        if (!IsQualifying && !IsRewarding) return;
        if (Pay(GetReawrdProduct, Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct)) NextState();
    }

    /// <summary>Completes the tournament with its prize alone, without showing the league.</summary>
    public IEnumerator CompleteTournament()
    {
        Send("TournamentRewardingLeaderboard", this);
        var isShowing = false;
        if (Resolver.Find<IRewardGiver>() != null && !Pay(Settings.GetTotalAwardProduct(MyPlace), Show)) yield break;
        while (isShowing) yield return null;
        CurrentState = States.COMPLETED;

        void Show(ProductModel product)
        {
            isShowing = true;
            Resolver.Need<IRewardGiver>().Give(product, () => isShowing = false);
        }
    }

    public void InvokeSomethingChanged() => Events.Tell(SomethingChanged);

    public void TournamentInitedAction() => Events.Tell(TournamentInited);

    /// <summary>Clears the running tournament. Its stored state is kept.</summary>
    protected virtual void ResetTournament()
    {
        (isInited, Stage, UnfinishedTournament) = (false, -1, "");
        if (id != "") debug_id = id;
        Timer.EndCount();       // or its end would complete the next tournament
        Object.ActiveSelf = false;
    }

    protected virtual void OnAllBundlesLoaded() { }

    protected virtual void RelaunchTimer()
    {
        if (!Inited) return;
        // The timer counts from the start of this second. It must not end early, which would cost the player the prize.
        var now = DateTimeProvider.UtcNow;
        var left = (IsCounting ? EndOfCounting : EndOfTournament) - now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        Timer.BeginCount((float)Math.Ceiling(left.TotalSeconds));
    }

    protected virtual void OnTimeOut(ITimer timer)
    {
        if (Stage >= 1 && CurrentState > States.COUNTING) return;
        var now = DateTimeProvider.UtcNow;
        if (Stage < 1 || now < EndOfTournament) CurrentState = States.COMPLETED;
        else CurrentState = now >= EndOfCounting ? States.REWARDING : States.COUNTING;
        if (IsCounting) RelaunchTimer();
    }

    void ChangeState(States next)
    {
        var previous = CurrentState;
        if (next == previous) return;
        PrefsState = (int)next;
        if (next == States.STANDBY) return;
        if (next == States.QUALIFYING) SendStartQualifyEvent();
        if (next == States.MAIN) SendStartMainEvent();
        if (next is States.REWARDING or States.LEAGUE_UPDATE) GetLeagueInfo();
        if (next == States.COMPLETED) SendCompletedEvent();
        if (next != States.INTRODUCTION) UnfinishedTournament = id;
        Events.Tell(CurrentStateChanged, previous);
        InvokeSomethingChanged();
        if (next == States.COMPLETED) StopTournament();
    }

    /// <summary>
    /// Grants a product once, and returns whether the player has it, from now or before. The grant is recorded in the player's own data,
    /// since the stored state may follow much later or be reset by the server's copy.
    /// </summary>
    /// <param name="grant">Must grant within the call.</param>
    bool Pay(ProductModel? product, Action<ProductModel> grant)
    {
        var key = Prefix + (IsQualifying ? "_qualifyPaid" : "_prizePaid");
        if (product is null || Prefs.GetInt(key, 0) == 1) return true;
        var (shop, isGranted) = (Resolver.Need<ImmortalInAppProductController>(), false);
        shop.OnPurchasingCompleted += Granted;
        grant(product);
        shop.OnPurchasingCompleted -= Granted;
        if (isGranted) Prefs.SetInt(key, 1, force: true);
        return isGranted;

        void Granted(BaseProductController seller) => isGranted = true;
    }
}
