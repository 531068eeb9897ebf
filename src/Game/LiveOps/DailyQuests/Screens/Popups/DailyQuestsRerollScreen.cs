/*
 * Offers two ways to exchange a quest, both ending in the manager's RerollQuest with the id read
 * on opening. The window does not close itself after the request: it listens to the manager's
 * events and hides once the quest is gone or no longer active. While an ad is being watched, the
 * free choice is locked.
 */
using Spindrift.AdOffers;

namespace Spindrift.LiveOps;

/// <summary>Exchanges a quest for another, free or for an ad.</summary>
public sealed class DailyQuestsRerollScreen : UIDisplayWindow
{
    public const string AdPlacement = "daily_quest_reroll";

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly PushButton _free = new() { Tones = Tones.Second, TextSize = 52, HasPrice = true },
        _forAd = new() { TextSize = 52, IconSize = 72 };
    readonly RewardedButton _ad;
    string _templateId = "";

    public DailyQuestsRerollScreen()
    {
        _free.Clicked = FreeReroll;
        // Built in the constructor because its callbacks use this instance. The exchange for an ad
        // runs from the callback given here, not from AdReroll.
        _ad = new RewardedButton(_forAd, AdPlacement, () => Reroll(useAd: true)) { WatchingChanged = Refresh };
    }

    public void FreeReroll() => Reroll(useAd: false);

    public void AdReroll() => _ad.Watch();

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 44), spacing: 30,
        new SceneObject("Title", Box.Across(100)) { Panels.Title().In(Box.Fill(left: 40, right: 40)).Key("dq_reroll_title") },
        Fonts.BodyLight(44).Tells(align: TextAlign.Centre).In(Box.Across()).Key("dq_reroll_text"),
        new Row { Spacing = 24 }.In(Box.Across(220),
            Choice(_free.At(0, 8, 392, 136).Named("Free").Key("free"), () => _manager.FreeRerollsRemaining),
            Choice(_forAd.At(0, 8, 392, 136).Named("Ad").Key("dq_reroll"), () => _manager.AdRerollsRemaining)))
        .Closable(HideWindow);

    protected override void OpenedElement()
    {
        _templateId = DailyQuestsPopupFactory.Current!.PendingTemplateId;
        // Both events lead to the same check, and ClosedElement must remove both.
        _manager.OnDayStateChanged += CloseWithoutQuest;
        _manager.OnRedDotChanged += CloseWithoutQuest;
        Refresh();
    }

    protected override void ClosedElement()
    {
        _manager.OnDayStateChanged -= CloseWithoutQuest;
        _manager.OnRedDotChanged -= CloseWithoutQuest;
    }

    static SceneObject Choice(SceneObject button, Func<int> left) => new("Choice", Box.Of(392, 220))
    {
        button, Fonts.Body(34, Palette.Foam).Says().Shrinks(24).At(0, 172, 392, 46).Key("dq_rerolls_left", left),
    };

    /// <summary>
    /// Only makes the request; CloseWithoutQuest reacts to its effect.
    /// </summary>
    void Reroll(bool useAd) => _manager.RerollQuest(_templateId, useAd);

    /// <summary>Closes if the quest was exchanged, the day is over, or watching the ad has completed the quest.</summary>
    void CloseWithoutQuest()
    {
        // The pattern also fails for null, so a missing quest closes the window just as a
        // completed one does.
        if (_manager.GetQuestInstance(_templateId) is not { state: DailyQuestState.Active }) HideWindow();
    }

    void Refresh()
    {
        // The ad button can report a change after this window has been destroyed.
        if (IsDestroyed) return;
        // Locked during an ad, so that the quest can't be exchanged for free while its ad is still
        // running.
        _free.Interactable = !_ad.IsWatching && _manager.CanReroll(_templateId, useAd: false);
        _ad.Offer(_manager.CanReroll(_templateId, useAd: true));
    }
}
