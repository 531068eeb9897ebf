/*
 * Fills a window with one chest's reward and claims it through the manager. Opening takes the
 * threshold's id from the popup factory and keeps it, and the claim and the button's visibility
 * both use that id. The button shows only while the chest is claimable, except that it stays in
 * place while the window is hiding, when a successful claim has already made the chest
 * unclaimable.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shows the contents of a chest earned by the day's points.</summary>
public sealed class DailyQuestsChestRewardScreen : UIDisplayWindow
{
    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly Icon _chest = new();
    readonly RewardView _reward = new();
    readonly PushButton _claim = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    int _thresholdId;

    public void Claim()
    {
        // The window hides only if the manager accepts the claim; otherwise it stays open.
        if (_manager.ClaimThreshold(_thresholdId, result => result.FlyFrom(_reward.Object))) HideWindow();
    }

    protected override SceneObject Layout()
    {
        _claim.Clicked = Claim;
        return OfferArt.Window("dq_chest_title", HideWindow,
            new GlowFace { Color = Palette.SaffronLo.Fade(0.45f), Blur = 90 }.In(Box.Of(280, 280), _chest.In(Box.Fill())),
            _reward.Cards(),
            _claim.In(Box.Of(520, 150)).Named("Claim").Key("claim"));
    }

    // At midnight the chest can no longer be claimed.
    protected override void Wake() => this.Follow(() => _claim.Object.ActiveSelf = IsHiding || _manager.IsThresholdClaimable(_thresholdId))
        .Value(_manager.GetCurrentDayState);

    protected override void OpenedElement()
    {
        // Stores the id before looking it up. A threshold missing from the config leaves the
        // picture without a name.
        var threshold = _manager.Config.Threshold(_thresholdId = DailyQuestsPopupFactory.Current!.PendingThresholdId);
        _reward.Value = _manager.GetProductByName(threshold?.ProductName);
        _chest.Name = threshold is null ? "" : ChestView.LookOf(_manager.Config, threshold).Open;
        _claim.Object.ActiveSelf = _manager.IsThresholdClaimable(_thresholdId);
        _chest.Object.PopIn();
        _reward.Deal();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
    }
}
