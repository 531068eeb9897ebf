using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.LiveOps;

/// <summary>Takes the place of a cell's claim while an ad is ready. Without one, or with the ticket, the reward is free.</summary>
/// <param name="button">The plain claim.</param>
public sealed class BattlePassAdsRewardableBtn(BattlePassEvent pass, PushButton button, Action clickCallback) : Component
{
    public const string location = "BattlePassRewardButton";

    readonly PushButton adBtn = new() { IsDisplay = true, IsUpright = true, TextSize = 36, IconSize = 44 };

    RewardedButton _ad = null!;
    Action? _refresh;
    bool _isWaiting;

    public bool TotalAdStatus => _isWaiting && !pass.IsGoldStatus && !RewardedManager.IsVipLimited(location)
        && RewardedManager.Instance?.HasReadyAds(location, _refresh ??= SetupBtn) == true;

    /// <param name="isWaiting">The reward was reached and not taken.</param>
    public void UpdateBtn(bool isWaiting)
    {
        _isWaiting = isWaiting;
        SetupBtn();
    }

    internal SceneObject Build(Box box)
    {
        var placed = adBtn.In(box).Named("ClaimForAd").Key("claim");
        _ad = new RewardedButton(adBtn, location, clickCallback) { WatchingChanged = SetupBtn };
        return this.In(Box.Fill(), placed);
    }

    void SetupBtn()
    {
        if (IsDestroyed || _ad.IsWatching) return;
        var status = TotalAdStatus;
        (adBtn.Object.ActiveSelf, button.Object.ActiveSelf) = (status, !status);
        _ad.Offer(status);
    }
}

/// <summary>Reads which rewards take an ad: "4,9,14". What is no number there is passed over.</summary>
public static class BattlePassAdsRewardableParamsProvider
{
    public static bool NeedAdsButtonFor(int index) =>
        Resolver.Need<GameParameters>().Data["battlePass"].GetString("adsButtons", "").Split(',', StringSplitOptions.TrimEntries)
            .Contains($"{index}");
}
