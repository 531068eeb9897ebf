namespace Spindrift.LiveOps;

/// <summary>The week's days, below a progress bar of thirty claims. Closing it claims too, so no day is lost.</summary>
public sealed class WeeklyDailyBonusPopup : BonusCalendarPopup
{
    readonly BonusesProgressBarController progressBar = new() { points = [new(7), new(14), new(21), new(30)] };
    readonly WeeklyBonusRow _row;

    public WeeklyDailyBonusPopup() => _row = new WeeklyBonusRow(OnClaimClicked);

    WeeklyBonusModel Model => (WeeklyBonusModel)bonusModel!;

    public override void Init(BonusModel bonusModel)
    {
        base.Init(bonusModel);
        _row.Show(Model);
        progressBar.Init(Model.weeklyUserData.ConsecutiveTimes, BonusesProgressBarController.Steps);
        progressBar.SetRewards(Model.progressRewardProducts);
        ShowFoot(Model.userData);
    }

    /// <summary>Stores the day, the bar's reward and the new count together, then plays their animations in turn.</summary>
    public override void OnClaimClicked()
    {
        if (bonusModel is null || !_row.Claim(Model, AfterReward)) return;
        var userData = Model.weeklyUserData;
        progressBar.SetValue(userData.ConsecutiveTimes);
        progressBar.TryReward(userData.ConsecutiveTimes);
        if (progressBar.ProgressBarEnded) userData.ResetConsecutiveTimes();
        ShowFoot(userData);
    }

    protected override SceneObject Layout() => Window("bonus_title", "bonus_weekly_hint", progressBar.Build(), _row.Build());

    protected override void OnTimeOut(ITimer timer) => onCloseButton();

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        OnClaimClicked();
        base.onHide(prevState, isSilent);
    }

    void AfterReward()
    {
        if (!IsClosed) progressBar.Fill();
    }
}
