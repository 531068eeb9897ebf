namespace Spindrift.LiveOps;

/// <summary>An event with rewards along its way. One is due while the progress stands exactly on it.</summary>
public class SinglePlayerEventWithSubTargets : SimpleSinglePlayerEvent
{
    /// <summary>From the least progress to the most.</summary>
    public RewardSettings[] subRewards = [];

    /// <summary>It lacks what it needs, and will not be really activated.</summary>
    protected bool isStalled;

    /// <summary>By their progress.</summary>
    public Dictionary<int, RewardSettings> SubRewards { get; set; } = [];

    /// <summary>The progress whose reward was paid last.</summary>
    public int LastRewardedLevel
    {
        get => GetIntUserDataValue("LastRewardedLevel", 0);
        set => SetIntUserDataValue("LastRewardedLevel", value);
    }

    public override int MaxProgress => subRewards.Length == 0 ? 0 : subRewards[^1].levelProgress;

    public bool NeedToReward => SubRewards.ContainsKey(LevelsProgress) && LevelsProgress != LastRewardedLevel;

    public int LevelByIndex(int index) => subRewards[index].levelProgress;

    public ProductModel? GetRewardProductByIndex(int index) => subRewards.ElementAtOrDefault(index)?.Product;

    public override void Init()
    {
        base.Init();
        InitSubRewards();
    }

    /// <summary>Counts the reward that is due as taken, without a show.</summary>
    public virtual void ReceiveCurrentReward(bool purchaseProduct)
    {
        if (NeedToReward && (!purchaseProduct || Grant(SubRewards[LevelsProgress].Product))) LastRewardedLevel = LevelsProgress;
    }

    public override bool Deactivate()
    {
        if (LevelsProgress < 0 || isStalled) IsOnTimeoutAlreadyCalled = true;
        if (IsOnTimeoutAlreadyCalled || (IsReallyActivated && !NeedToReward)) return base.Deactivate();

        if (IsReallyActivated) DoSubRewardAction(() => base.Deactivate());
        else if (!IsActive) Activate(DateTimeProvider.Now);
        return false;
    }

    /// <summary>The jump earns nothing.</summary>
    public override void DebugSetProgress(int progress)
    {
        base.DebugSetProgress(progress);
        LastRewardedLevel = progress;
    }

    protected virtual void InitSubRewards()
    {
        foreach (var reward in subRewards) reward.Init(geManager);
        SubRewards = subRewards.ToDictionary(static reward => reward.levelProgress);
    }

    protected override bool StartNewEvent()
    {
        if (!base.StartNewEvent()) return false;
        LastRewardedLevel = -1;
        return true;
    }

    protected override void AfterActivate()
    {
        isStalled = Array.Exists(subRewards, static reward => reward.Product is null);
        if (!isStalled) base.AfterActivate();
    }

    /// <summary>What is due must not go with the run.</summary>
    protected override void OnTimeout(ITimer timer)
    {
        if (NeedToReward) ReceiveCurrentReward(purchaseProduct: true);
        base.OnTimeout(timer);
    }

    protected override void ShowProgress(Action callback)
    {
        base.ShowProgress(callback);
        if (NeedToReward) DoSubRewardAction(callback);
        else DoNonRewardAction();
    }

    protected virtual void DoNonRewardAction()
    {
        OpenEventPopupByScenario(IsStartPopupShowed ? mainPopupName : startEventPopupName);
        showProgressCallback?.Invoke();
    }

    protected virtual void DoSubRewardAction(Action? onClosedCallback) =>
        OpenRewardPopup(SubRewards[LevelsProgress].Product, onClosedCallback);

    /// <summary>Pays what it shows, and marks all up to the progress as paid, within the call.</summary>
    protected virtual void OpenRewardPopup(ProductModel? reward, Action? onClosedCallback)
    {
        if (!Grant(reward))
        {
            onClosedCallback?.Invoke();
            return;
        }

        LastRewardedLevel = LevelsProgress;
        if (winEventPopupName == "" && Resolver.Find<Meta.RewardController>() is { } show) show.Run(null, reward, false, onClosedCallback);
        else OpenPopup(winEventPopupName, [reward, false], onClosedCallback);
    }
}
