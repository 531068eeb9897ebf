namespace Spindrift.LiveOps;

/// <summary>
/// Ends a season, in the lobby. Stages covered by the points are completed, all waiting rewards are paid in the frame that marks the end,
/// and the next season begins. The popups that tell of it come when the lobby has a turn for them.
/// </summary>
public sealed partial class BattlePassEvent
{
    readonly Saved<EndedSeason> _ended = new("battle_pass_ended");

    /// <summary>Whether the season ran out while the game was closed, and is activated only to be ended.</summary>
    bool _endsAtOnce;

    public int DaysAfterEnd => progress?.GetInt("DaysAfterEnd", 14) ?? 14;

    /// <summary>Whether the player has returned soon enough after the end to be shown the remaining rewards.</summary>
    public bool PopupRewardCondition => (DateTimeProvider.Now - endDateTime).TotalDays < DaysAfterEnd;

    public override bool Deactivate()
    {
        if (!IsOnTimeoutAlreadyCalled && (LevelsProgress == NoRun || HasBegunTooEarly)) IsOnTimeoutAlreadyCalled = true;
        if (!IsOnTimeoutAlreadyCalled)
        {
            _endsAtOnce = !IsReallyActivated;
            if (IsReallyActivated) OnTimeout(Timer);
            else if (!IsActive) Activate(DateTimeProvider.Now);
            if (IsActive) return false;
        }

        ReturnTicket();
        (IsGoldStatus, _endsAtOnce) = (false, false);
        return base.Deactivate();
    }

    /// <summary>Queues the popup that says that the player already has every reward.</summary>
    public void OpenLosePopup() => AddForceIdleScenario(
        done => OpenEventPopup(loseEventPopupName, done), isOneShot: true, isHighPriority: true, loseEventPopupName);

    /// <summary>Queues the end of the last season, unless the player has seen it, and then what the running one has to show.</summary>
    public override bool TryShowProgress()
    {
        if (_ended.Data.stages > 0) AddForceIdleScenario(ShowEnd, isOneShot: true, isHighPriority: true, winEventPopupName);
        return base.TryShowProgress();
    }

    /// <summary>Pays all waiting rewards from an index on, without popups.</summary>
    public void ReceiveAllRewards(int start = 0)
    {
        foreach (var (index, isGold) in IsEventAccepted ? Waiting(start) : []) ReceiveReward(index, isGold, isSilent: true);
    }

    protected override bool ComesAgain(string? popupName) => popupName != loseEventPopupName;

    protected override void OnReallyActivated()
    {
        RegistrateDecorator();
        base.OnReallyActivated();
        RaiseLives();
        if (_endsAtOnce) OnTimeout(Timer);
        else Run(RedeemTicketSoon());
    }

    protected override void OnTimeout(ITimer timer)
    {
        timer.TimeOutEvent -= OnTimeout;
        if (timer.IsActive) timer.EndCountWithTimeout();        // its popups and its icon depend on the timer
        SendEndOfEvent(win: false);
        if (IsOnTimeoutAlreadyCalled) return;

        SomethingChangedInvoke();
        Run(WindUpSoon(SequenceNumber));
    }

    protected override void OnEndedElsewhere()
    {
        if (IsGoldStatus) SetMaxLifeValue(PreviousLifeMaxValue, fills: false);
        UnregistrateDecorator();
        (IsGoldStatus, _endsAtOnce) = (false, false);
    }

    /// <summary>Waits until the rewards can be paid. A level that is being played still counts for the season.</summary>
    IEnumerator WindUpSoon(int run)
    {
        do yield return null;
        while (S.DI<LobbyIdleScenario>() is null || productController.IsPurchasing || !OtherDevices.MayClose);
        if (IsRunOn(run)) WindUp();
    }

    void WindUp()
    {
        while (NeedToCompleteStage) CompleteStage();
        NoteEnd();
        ReceiveAllRewards();
        SetNotificationStatus(rewardGoNotification, DateTimeProvider.Now, isActive: false);
        IsOnTimeoutAlreadyCalled = IsFinished = true;
        ReadyToDeactivateInvoke();
    }

    /// <summary>Remembers what the popups will tell.</summary>
    internal void NoteEnd()
    {
        var isShown = IsEventAccepted && PopupRewardCondition;
        _ended.Data = new EndedSeason
        {
            stage = CurrentStageIndex, stages = StagesTargets.Length,
            leftOver = isShown ? [.. Waiting(0).Select(each => RewardAt(each.Index, each.IsGold).productName)] : [],
        };
        _ended.Store();
    }

    internal void ShowEnd(Action done)
    {
        var ended = _ended.Data;
        OpenPopup(ended.leftOver.Length > 0 ? winEventPopupName : "", [this, ended], ShowStages);

        void ShowStages() => OpenPopup(loseEventPopupName, [this, ended], () =>
        {
            ForgetEnd();
            done();
        });
    }

    void ForgetEnd()
    {
        _ended.Data = new();
        _ended.Store();
    }
}

/// <summary>A season that has ended, as its popups tell it.</summary>
public sealed class EndedSeason
{
    public int stage, stages;

    /// <summary>The products paid at the end; empty if the player has returned too late to be shown them.</summary>
    public string[] leftOver = [];
}
