/*
 * Presents a finished quest and claims its reward on request. Opening reads the quest's id from
 * the popup factory; claiming hands it to the manager and closes the window, while the other ways
 * out close it without a claim. The reward then flies from an origin kept in the factory, not in
 * this window.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shows a completed quest with its points and reward. If closed without a claim, the quest can still be claimed.</summary>
public sealed class DailyQuestsCompleteScreen : UIDisplayWindow
{
    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly Label _title = Fonts.Action(52, Palette.White).Says().Shrinks(28), _points = Fonts.Number(60, Palette.White).Lifted().Says();
    readonly RewardView _reward = new();
    readonly SceneObject _chestMark = new Row { Spacing = 16 }.In(Box.Across(64),
        new Icon(Icons.ChestRare).In(Box.Of(64, 64)), Fonts.Body(38, Palette.SaffronHi).Says().In(Box.Fit()).Key("dq_chest_waits"));
    string _templateId = "";

    public void ClaimAndClose()
    {
        // The result is not awaited: the callback is static and takes what it needs from the
        // factory, so the window can hide at once.
        _manager.ClaimQuestReward(_templateId, OnRewardGranted);
        HideWindow();
    }

    protected override SceneObject Layout() => OfferArt.Window("dq_complete_title", HideWindow,
        _title.In(Box.Across(64)),
        new WellFace().In(Box.Across(116), new Row { Spacing = 18 }.In(Box.Fill(),
            new Icon(DailyQuestExtensions.PointIcon).In(Box.Of(80, 80)), _points.In(Box.Fit()))),
        _reward.Cards(),
        _chestMark,
        new PushButton { IsDisplay = true, TextSize = 84, Breathes = true, Clicked = ClaimAndClose }
            .In(Box.Of(520, 150)).Named("Claim").Key("claim"),
        Panels.Link(HideWindow).Named("Continue").Key("dq_later"));

    protected override void OpenedElement()
    {
        _templateId = DailyQuestsPopupFactory.Current!.PendingTemplateId;
        _chestMark.ActiveSelf = _manager.HasClaimableThreshold;
        // The id and the chest hint are already set here. Without a template the texts and reward
        // keep their former values, and no sound is played.
        if (_manager.Config.Template(_templateId) is not { } template) return;
        _title.Text = template.Title(_manager.GetQuestInstance(_templateId));
        _points.Text = Loc.Format("dq_plus_daily_points", template.DailyPoints);
        _reward.Value = _manager.GetProductByRewardGrade(template.RewardGrade);
        _reward.Deal();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
    }

    static void OnRewardGranted(BuyResult result)
    {
        var factory = DailyQuestsPopupFactory.Current!;
        result.FlyFrom(factory.PendingRewardIconOrigin);
        // Used up, so that a later reward can't start from this quest's row.
        factory.PendingRewardIconOrigin = null;
    }
}
