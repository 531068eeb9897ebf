namespace Spindrift.LiveOps;

/// <summary>
/// An event of consecutive stages, each with a target and a reward, listed in the "settings" of its parameters. <see
/// cref="BaseSinglePlayerEvent.LevelsProgress"/> is the index of the stage; progress towards its target comes as modifications.
/// </summary>
public class CascadeSinglePlayerEvent : SinglePlayerEventWithSubTargets
{
    public const string SETTINGS_KEY = "settings", DURATION_KEY = "duration", ELEMENT_COUNT_KEY = "count", END_DATE_KEY = "endDateTime";

    public const string EVENT_COMPLETED = "completed", DO_NOT_ACTIVATE_UNTIL = "dnau", CASCADE_TUTOR_POSTFIX = "CascadeTutor";

    public const string TUTOR_POPUP = "tutorPopup", SKIN_NAME = "skin";

    const string tutorPostfix = "TutorShown";

    /// <summary>Whether the event runs only once for a player.</summary>
    public bool oneTime;

    /// <summary>An event that must be over before this one runs; empty for none.</summary>
    public string baseOneTimeEventName = "";

    public string cascadeRewardViewName = "cascade";

    public SkinDependentRewardName[] overrides = [];

    string cascadeTutorPopup = "";

    /// <summary>The end set by the manager. If the run is over sooner, no other starts before this time.</summary>
    DateTime intervalEndDateTime;

    public event Action<CascadeSinglePlayerEvent>? OnRewardRecieved;

    public event Action? StageProgressChanged, DebugProgressChanged;

    public TargetSettings[] Stages { get; set; } = [];

    public string SkinName { get; set; } = "default";

    public string InGameRewardName { get; set; } = "";

    public int AdsRewardMultiplier { get; set; } = 1;

    /// <summary>Points gained since the last reward.</summary>
    public int NewScores { get; private set; }

    public int StageProgress
    {
        get => progress?.GetInt(ELEMENT_COUNT_KEY, 0) ?? 0;
        set
        {
            if (progress is null) return;
            progress[ELEMENT_COUNT_KEY] = value.ToString(StringTools.culture);
            SaveEventProgress();
            Events.Tell(StageProgressChanged);
        }
    }

    public int StageTotalCount => Targets()?.totalCount ?? 0;

    public bool StageCompleted => Targets() is { } stage && StageProgress >= stage.totalCount;

    public string? StageTargets => Targets()?.stageTarget;

    public ProductModel? FinalReward => subRewards.LastOrDefault()?.Product;

    public override int Prize { get => LastRewardedLevel >= 0 ? LastRewardedLevel : base.Prize; set => base.Prize = value; }

    public bool IsTutorialShown
    {
        get => GetIntUserDataValue(tutorPostfix, 0) == 1;
        set => prefsManager.SetInt(Name + tutorPostfix, value ? 1 : 0);
    }

    public override bool IsReadyToActivate => base.IsReadyToActivate && !OwnReasons().Any();

    /// <param name="stage">Index of the stage; negative for the current one.</param>
    public TargetSettings? Targets(int stage = -1) => Stages.ElementAtOrDefault(stage < 0 ? LevelsProgress : stage);

    /// <summary>Moves to the next stage. Surplus progress is kept if that has the same kind of target.</summary>
    public void NextStage()
    {
        var old = Targets();
        LevelsProgress++;
        StageProgress = old != null && Targets() is { } next && next.stageTarget == old.stageTarget ? StageProgress - old.totalCount : 0;
        OnNextStage();
    }

    public bool TryShowTutorialPopup(Action? closePopupCallback)
    {
        if (cascadeTutorPopup != "") OpenEventPopup(cascadeTutorPopup, closePopupCallback);
        return cascadeTutorPopup != "";
    }

    public void OpenRewardPopupFromMainPopup() => OpenRewardPopup(DueReward(), null);

    /// <summary>One product for the rewards above <paramref name="start"/> and up to <paramref name="end"/>.</summary>
    public ProductModel MakeFakeProduct(int start, int end) =>
        Sum("cascadeFakeProduct", subRewards.Where(reward => reward.levelProgress > start && reward.levelProgress <= end));

    public void InvokeBaseOnTimeout(Action? callback)
    {
        SetIntUserDataValue(EVENT_COMPLETED, 1);
        SetIntUserDataValue(DO_NOT_ACTIVATE_UNTIL, TimeUtils.DateTime2UnixTimeStamp(DateTimeProvider.ToUniversal(intervalEndDateTime)) - 1);
        base.OnTimeout(Timer);
        callback?.Invoke();
    }

    /// <summary>Takes all due rewards. After the last stage the run ends.</summary>
    public override void ReceiveCurrentReward(bool purchaseProduct)
    {
        if (NeedToReward && (!purchaseProduct || Grant(DueReward()))) LastRewardedLevel = LevelsProgress;
        if (Timer.IsActive && !NeedToReward && LevelsProgress == MaxProgress) OnTimeout(Timer);
        NewScores = 0;
        Events.Tell(OnRewardRecieved, this);
    }

    public override void ShowProgressExternal()
    {
        if (NeedToReward) OpenRewardPopupFromMainPopup();
        else base.ShowProgressExternal();
    }

    public override bool Deactivate()
    {
        SetTutorialShowedValue(CASCADE_TUTOR_POSTFIX, false);
        return base.Deactivate();
    }

    public override void DebugSetProgress(int progress)
    {
        Advance(progress);
        Events.Tell(DebugProgressChanged);
    }

    public override List<string> DebugWhyIsNotReadyLog() => [.. base.DebugWhyIsNotReadyLog(), .. OwnReasons()];

    protected virtual void OnNextStage() { }

    protected override bool LoadEventProgress()
    {
        if (!base.LoadEventProgress() || progress![SETTINGS_KEY] is not JSONArray { Count: > 0 } settings) return false;

        var live = GetParameters();
        (cascadeTutorPopup, SkinName) = (live.GetString(TUTOR_POPUP, ""), live.GetString(SKIN_NAME, "default"));
        mainPopupName = live.GetString("mainPopup", mainPopupName);
        startEventPopupName = live.GetString("startPopup", startEventPopupName);
        AdsRewardMultiplier = live.GetInt("adsMultiplier", 1);

        Stages = [.. settings.Childs.Select(TargetSettings.Read)];
        subRewards = Array.ConvertAll(Stages, static stage => new RewardSettings(stage.reward, stage.stage + 1));
        InitSubRewards();
        if (Array.Exists(subRewards, static reward => reward.Product is null)) return false;

        intervalEndDateTime = endDateTime;
        var duration = progress.GetInt(DURATION_KEY, 0);
        if (!progress.ContainsKey(END_DATE_KEY))
            progress[END_DATE_KEY].AsDateTime = duration > 0 ? DateTimeProvider.Now.AddSeconds(duration) : endDateTime;
        progress[END_DATE_KEY].AsDateTime = endDateTime = CorrectEnd(progress[END_DATE_KEY].AsDateTime);
        SaveEventProgress();
        return true;
    }

    protected override void AfterActivate()
    {
        InGameRewardName = Array.Find(overrides, each => each.skinName == SkinName)?.rewardName ?? cascadeRewardViewName;
        isStalled = Resolver.Need<ILevelManager>().GetAmountAvailableLevels() <= 0;
        if (!isStalled) base.AfterActivate();
    }

    /// <summary>Applies progress. A reward reached during a level waits for the lobby.</summary>
    protected override void ApplyModification(UDModification modification)
    {
        if (modification.field_delta is not { } delta) return;
        NewScores += int.CreateSaturating(delta);
        Advance(int.CreateSaturating(delta));
        if (NeedToReward) AddSafeIdleScenario(DoSubRewardAction, isOneShot: true, isHighPriority: true, Name + "Reward");
    }

    protected override void DoSubRewardAction(Action? onClosedCallback)
    {
        if (Timer.IsActive && NeedToReward) OpenRewardPopup(DueReward(), onClosedCallback);
        else onClosedCallback?.Invoke();
    }

    protected override void OpenRewardPopup(ProductModel? reward, Action? onClosedCallback) => base.OpenRewardPopup(reward, () =>
    {
        ReceiveCurrentReward(purchaseProduct: true);
        onClosedCallback?.Invoke();
    });

    protected override void DoNonRewardAction()
    {
        if (!IsStartPopupShowed) OpenEventPopupByScenario(startEventPopupName);
        showProgressCallback?.Invoke();
    }

    protected override void OnTimeout(ITimer timer)
    {
        timer.TimeOutEvent -= OnTimeout;
        timer.EndCount();
        AddForceIdleScenario(WindUp, isOneShot: true, isHighPriority: true, Name + "End");

        void WindUp(Action done)
        {
            if (NeedToReward) OpenRewardPopup(DueReward(), () => InvokeBaseOnTimeout(done));
            else InvokeBaseOnTimeout(done);
        }
    }

    ProductModel DueReward() => MakeFakeProduct(LastRewardedLevel, LevelsProgress);

    void Advance(int by)
    {
        StageProgress += by;
        while (StageCompleted) NextStage();
    }

    IEnumerable<string> OwnReasons()
    {
        if (oneTime && GetIntUserDataValue(EVENT_COMPLETED, -1) > 0) yield return "It runs only once, and has.";
        if (baseOneTimeEventName != "" && prefsManager.GetInt(baseOneTimeEventName + EVENT_COMPLETED) < 0)
            yield return $"It waits for the end of {baseOneTimeEventName}.";
        if (GetIntUserDataValue(DO_NOT_ACTIVATE_UNTIL, -1) is var until && until >= TimeUtils.GetUnixTimeStamp())
            yield return $"It rests until {TimeUtils.DateTimeToMySQLString(TimeUtils.UnixTimeStamp2DateTime(until))}.";
    }
}

public sealed record SkinDependentRewardName(string skinName, string rewardName);
