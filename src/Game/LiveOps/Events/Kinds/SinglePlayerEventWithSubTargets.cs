namespace Spindrift.LiveOps;

/// <summary>An event with rewards along the way. A reward is due while the progress equals its value exactly.</summary>
public class SinglePlayerEventWithSubTargets : SimpleSinglePlayerEvent
{
    /// <summary>The rewards in ascending order of progress.</summary>
    public RewardSettings[] subRewards = [];

    /// <summary>Whether a reward has no product, so that the event cannot be fully activated.</summary>
    protected bool isStalled;

    /// <summary>The rewards by progress.</summary>
    public Dictionary<int, RewardSettings> SubRewards { get; set; } = [];

    /// <summary>The progress of the last reward paid.</summary>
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

    /// <summary>Marks the due reward as taken, without showing it.</summary>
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

    /// <summary>Sets the progress without giving the rewards on the way.</summary>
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

    /// <summary>Grants a due reward first, which would otherwise be lost with the run.</summary>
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

    /// <summary>Grants and shows a reward. All rewards up to the current progress are marked as paid within the call.</summary>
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
