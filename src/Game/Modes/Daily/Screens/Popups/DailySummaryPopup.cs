/*
 * Shows the place, best and reward of one past day and lets the player claim the reward or go on
 * to the mode's window. OpenedElement fetches the day from the mode's rewards, fills the controls
 * that Layout built and marks the day as shown; Claim later works on that same stored day. One of
 * the two buttons is visible at a time: Claim while a reward is waiting, otherwise Continue.
 */
using Spindrift.Leaderboards;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Shows the result of a day. A reward not claimed here remains in the mode's window.</summary>
public abstract class DailySummaryPopup(DailyMode mode, DailyLook look) : UIDisplayWindow
{
    readonly Label _title = DailyArt.Caption(40), _place = Fonts.Display(190).Lifted().Says().Shrinks(90),
        _best = Fonts.Number(96, look.Accent).Lifted().Says().Shrinks(48), _goods = Fonts.Number(60).Says().Shrinks(30);
    readonly Icon _chest = new();
    readonly PushButton _claim = new() { IsDisplay = true, TextSize = 84, Breathes = true },
        _continue = new() { Tones = Tones.Second, TextSize = 52 };
    SceneObject _reward = null!, _noReward = null!;
    InfiniteDayResult? _dayResult;

    /// <summary>Key of the title, which takes the date.</summary>
    protected abstract string TitleKey { get; }

    public void Claim()
    {
        // Claimed before the window closes, and shown after it. If there turns out to be nothing
        // to claim, the grant is null and the window just closes.
        var grant = mode.Rewards.Claim(_dayResult);
        HideWindow();
        if (grant != null) InfiniteRewardPopup.Show(grant);
    }

    public void Continue()
    {
        HideWindow();
        look.ShowMain();
    }

    protected sealed override SceneObject Layout()
    {
        (_claim.Clicked, _continue.Clicked) = (Claim, Continue);
        // This panel and the one with the comforting text are both built here; OpenedElement then
        // shows one of them.
        _reward = new WellFace().In(Box.Across(230),
            DailyArt.Caption().At(20, 14, Panels.Inner - 40, 44).Key("inf_reward"),
            new Row { Spacing = 26 }.In(Box.Fill(top: 56, bottom: 14), _chest.In(Box.Of(156, 156)), _goods.In(Box.Fit())));
        var comfort = Fonts.Body(38, Palette.Foam).Tells(align: TextAlign.Centre).Shrinks(26);
        comfort.Anchor = TextAnchor.Middle;
        _noReward = new WellFace().In(Box.Across(150), comfort.In(Box.Fill(30, 10, 30, 10)).Key("inf_summary_no_reward"));
        return Panels.Of(new Insets(Panels.Margin, 40, Panels.Margin, 54), spacing: 28,
            new SceneObject("Title", Box.Across(156))
            {
                Panels.Title().At(56, 0, Panels.Inner - 112, 106).Key(look.TitleKey), _title.At(0, 106, Panels.Inner, 50),
            },
            new TileFace { Paint = new(Palette.SeaCentre, Palette.SeaMid) }.In(Box.Across(350),
                OfferArt.Rays(0.29f, 0.45f),
                DailyArt.Caption(34).At(30, 34, 410, 46).Key("inf_your_place"), _place.At(30, 84, 410, 220),
                new Icon(look.Icon).At(550, 34, 124, 124),
                DailyArt.Caption().At(450, 160, 324, 44).Key("inf_summary_best"), _best.At(450, 200, 324, 110)),
            _reward, _noReward,
            _claim.In(Box.Of(560, 150)).Named("Claim").Key("inf_claim"),
            _continue.In(Box.Of(520, 126)).Named("Continue").Key("inf_continue")).Closable(HideWindow);
    }

    protected sealed override void OpenedElement()
    {
        // Without a day to show the window closes straight away, and nothing is marked as shown.
        if ((_dayResult = mode.Rewards.DaySummaryToShow) is not { } day)
        {
            HideWindow();
            return;
        }
        // Null if the place earned nothing, which decides on the panel, the claim button and the
        // sound.
        var reward = mode.Rewards.RewardFor(day);
        _title.Text = InfiniteText.Get(TitleKey, InfiniteFormat.Date(day.dayKey));
        (_place.Text, _place.Color, _best.Text) = (InfiniteFormat.Place(day.place), Places.ColorOf(day.place), look.Best(day.best));
        (_reward.ActiveSelf, _noReward.ActiveSelf) = (reward != null, reward is null);
        // The chest gets its picture only if there is one; the pattern has already ruled out null,
        // hence the "!" after reward.
        if (_chest.Object.ActiveSelf = reward is { HasChest: true }) _chest.Name = DailyArt.Chest(reward!.Chest);
        // More than two goods need smaller text to share the line: two are set at 68, three at 44.
        var goods = InfiniteFormat.BlobRewards(reward, mode.Config);
        (_goods.Text, _goods.Size) = (DailyArt.Line(goods), goods.Count > 2 ? 44 : 68);
        // Claim needs a reward that is not yet claimed, and Continue is its exact opposite. A
        // third place with an open reward shows Claim; once claimed, or with no reward, the same
        // day shows Continue.
        _continue.Object.ActiveSelf = !(_claim.Object.ActiveSelf = reward != null && !day.claimed);
        _place.Object.PopIn(delay: 0.15f);
        if (reward != null) Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
        // Marks the display and not the claim, so it applies whether or not the player then takes
        // the reward.
        mode.Rewards.MarkShown(day);
    }
}
