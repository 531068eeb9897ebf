using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.LiveOps;

/// <summary>
/// Replaces a cell's claim button by one for an ad while an ad is ready. Without an ad, or with the golden ticket, the reward is free.
/// </summary>
/// <param name="button">The claim button without an ad.</param>
public sealed class BattlePassAdsRewardableBtn(BattlePassEvent pass, PushButton button, Action clickCallback) : Component
{
    public const string location = "BattlePassRewardButton";

    readonly PushButton adBtn = new() { IsDisplay = true, IsUpright = true, TextSize = 36, IconSize = 44 };

    RewardedButton _ad = null!;
    Action? _refresh;
    bool _isWaiting;

    public bool TotalAdStatus => _isWaiting && !pass.IsGoldStatus && !RewardedManager.IsVipLimited(location)
        && RewardedManager.Instance?.HasReadyAds(location, _refresh ??= SetupBtn) == true;

    /// <param name="isWaiting">Whether the reward was reached and not yet taken.</param>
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

/// <summary>Reads from the parameters which rewards ask for an ad, such as "4,9,14". Entries that are not numbers are ignored.</summary>
public static class BattlePassAdsRewardableParamsProvider
{
    public static bool NeedAdsButtonFor(int index) =>
        Resolver.Need<GameParameters>().Data["battlePass"].GetString("adsButtons", "").Split(',', StringSplitOptions.TrimEntries)
            .Contains($"{index}");
}
