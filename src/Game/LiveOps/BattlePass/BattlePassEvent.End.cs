namespace Spindrift.LiveOps;

/// <summary>
/// Ends a season, in the lobby. Stages covered by the points are completed, and all waiting rewards are paid in the frame that marks the
/// end. The popups only report it.
/// </summary>
public sealed partial class BattlePassEvent
{
    /// <summary>Whether the season ran out while the game was closed, and is activated only to be ended.</summary>
    bool _endsAtOnce;

    public int DaysAfterEnd => progress?.GetInt("DaysAfterEnd", 14) ?? 14;

    /// <summary>Whether the player has returned soon enough after the end to be shown the remaining rewards.</summary>
    public bool PopupRewardCondition => (DateTimeProvider.Now - endDateTime).TotalDays < DaysAfterEnd;

    public override bool Deactivate()
    {
        if (!IsOnTimeoutAlreadyCalled && LevelsProgress == NoRun) IsOnTimeoutAlreadyCalled = true;
        if (!IsOnTimeoutAlreadyCalled)
        {
            _endsAtOnce = !IsReallyActivated;
            if (IsReallyActivated) OnTimeout(Timer);
            else if (!IsActive) Activate(DateTimeProvider.Now);
            if (IsActive) return false;
        }

        ReturnTicket();
        (fakeTotalRewardProduct, IsGoldStatus, _endsAtOnce) = (null, false, false);
        return base.Deactivate();
    }

    /// <summary>Queues the popup that ends the season, also for a player who already has every reward.</summary>
    public void OpenLosePopup() => AddForceIdleScenario(
        done => OpenEventPopup(loseEventPopupName, () =>
        {
            if (IsActive && IsOnTimeoutAlreadyCalled) ReadyToDeactivateInvoke();
            done();
        }),
        isOneShot: true, isHighPriority: true, loseEventPopupName);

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
        var run = SequenceNumber;
        AddForceIdleScenario(
            done => InTurn(() => WindUp(run, done), isClosing: true), isOneShot: true, isHighPriority: true, winEventPopupName);
    }

    protected override void OnEndedElsewhere()
    {
        if (IsGoldStatus) SetMaxLifeValue(PreviousLifeMaxValue, fills: false);
        UnregistrateDecorator();
        (fakeTotalRewardProduct, IsGoldStatus, _endsAtOnce) = (null, false, false);
    }

    void WindUp(int run, Action done)
    {
        if (!IsRunOn(run))
        {
            done();
            return;
        }
        while (NeedToCompleteStage) CompleteStage();
        var isShown = IsEventAccepted && PopupRewardCondition && FakeTotalRewardProduct.modifications.Count > 0;
        var counters = isShown ? Resolver.Find<IUIFreezeResourceController>() : null;
        counters?.FreezeAll();

        try
        {
            ReceiveAllRewards();
        }
        catch
        {
            counters?.UnfreezeAll();        // the popup that would do so never opens
            throw;
        }
        SetNotificationStatus(rewardGoNotification, DateTimeProvider.Now, isActive: false);
        IsOnTimeoutAlreadyCalled = IsFinished = true;
        ReturnTicket();

        OpenLosePopup();
        OpenEventPopup(isShown ? winEventPopupName : "", () =>
        {
            counters?.UnfreezeAll();
            done();
        });
    }
}
