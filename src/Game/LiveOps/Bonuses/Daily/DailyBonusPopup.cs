/*
 * Shows the calendar and claims the current day. Init draws a new row if one is due, then hands
 * each day's product to its view. A press goes through OnClaimClicked, which grants the reward,
 * tells the listeners and closes the popup shortly after. When time runs out before a claim, Init
 * runs again.
 */
namespace Spindrift.LiveOps;

/// <summary>Shows the row of consecutive days: claimed, today's and future ones. Starts a new row when one is due.</summary>
public sealed class DailyBonusPopup : BonusCalendarPopup
{
    const float CloseDelay = 0.2f;

    readonly List<DailyBonusRewardView> rewardViews = [];
    bool claimClicked;

    public event Action? ReceiveButtonClicked;

    public int CurrentRewardIndex => UserData.ConsecutiveTimes;

    DailyBonusUserData UserData => (DailyBonusUserData)bonusModel!.userData;

    public override void Init(BonusModel bonusModel)
    {
        base.Init(bonusModel);
        claimClicked = false;
        if (UserData.IsRerollRequired)
        {
            UserData.RollNewRewards();
            UserData.ResetConsecutiveTimes();
        }
        // A stored row that no longer fits the document is redrawn, but the count of claimed days
        // is kept.
        if (UserData.SelectedRewards is null) UserData.RollNewRewards();
        ShowDays();
        ShowFoot(UserData);
    }

    public override void OnClaimClicked()
    {
        if (claimClicked || IsClosed || !UserData.IsAvailable) return;
        // Stays false if nothing was granted, so the player can press again.
        claimClicked = rewardViews.ElementAtOrDefault(CurrentRewardIndex)?.ReceiveReward() == true;
        if (!claimClicked) return;
        Events.Tell(ReceiveButtonClicked);
        ShowDays();
        CoroutineRunner.ImmortalInstance?.Run(CloseSoon());
    }

    protected override SceneObject Layout() => Window("bonus_title", "bonus_streak_hint", Week((day, box) =>
    {
        // Relies on days arriving as 0, 1, 2 and so on, since the view is read back by its day.
        rewardViews.Add(new DailyBonusRewardView(day, OnClaimClicked));
        return rewardViews[day].Build(box);
    }));

    protected override void OnTimeOut(ITimer timer)
    {
        if (!claimClicked && !IsClosed) Init(bonusModel!);
    }

    void ShowDays()
    {
        var row = UserData.Row;
        foreach (var view in rewardViews)
            view.InitRewardView(bonusModel!, row.ElementAtOrDefault(view.rewardIndex), UserData.ConsecutiveTimes, UserData.IsAvailable);
    }

    IEnumerator CloseSoon()
    {
        yield return Wait.RealSeconds(CloseDelay);
        if (!IsClosed) ClosePopup();
    }
}
