namespace Spindrift.LiveOps;

/// <summary>The days of the current week, shared by the popup and the pack.</summary>
sealed class WeeklyBonusRow(Action claim)
{
    readonly List<WeeklyBonusRewardView> rewardViews = [];

    internal SceneObject Build() => BonusCalendarPopup.Week((day, box) =>
    {
        rewardViews.Add(new WeeklyBonusRewardView(day));
        return rewardViews[day].Build(box);
    });

    internal void Show(WeeklyBonusModel model)
    {
        var (start, current) = (model.StartRewardGroupIndex, model.CurrentRewardIndex);
        foreach (var (day, view) in rewardViews.Index())
        {
            if (!(view.Object.ActiveSelf = day < model.countRewardInGroup && start + day < model.rewardProducts.Length)) continue;
            view.Init(model.rewardProducts[start + day], isRecieved: day < current);
            if (day == current && model.userData.IsAvailable) view.SetRewardAction(claim);
        }
    }

    /// <summary>Records the claim and grants today's reward within the call. Returns false if it was claimed already.</summary>
    /// <param name="shown">Called after the reward's animation.</param>
    internal bool Claim(WeeklyBonusModel model, Action? shown)
    {
        if (!model.userData.IsAvailable) return false;
        // The day may have changed since the row was drawn.
        Show(model);
        var today = rewardViews.ElementAtOrDefault(model.CurrentRewardIndex);
        var product = model.rewardProducts.ElementAtOrDefault(model.StartRewardGroupIndex + model.CurrentRewardIndex);
        model.userData.OnBonusReceived();
        if (today is { Object.ActiveSelf: true }) today.ReceiveReward(shown);
        else Resolver.Need<IRewardGiver>().Give(product, shown);
        return true;
    }
}
