/*
 * Presents a finished week and lets the player claim its prize. Show opens the window through the
 * factory, has Setup fill it, and then tells the caller. Claim asks the league to grant the
 * reward, and the sound, the flying prize and the closing follow only if it agrees.
 */
using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Shows the result of a week, with its prize to claim.</summary>
public sealed class WeeklyResultsPanel : UIDisplayWindow
{
    readonly Label _finalRank = Fonts.Display(220).Lifted().Says(), _extras = Fonts.Body(38, Palette.SaffronHi).Says().Shrinks(24);
    readonly PrizeRow _prize = new();
    readonly PushButton _claim = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    /// <summary>
    /// Setup sets this together with _league, so a reward that is not null implies a league in
    /// Claim.
    /// </summary>
    PendingReward? _reward;
    LeaderboardManager? _league;

    /// <param name="shown">Called with the window, or with null if it cannot be opened.</param>
    public static void Show(PendingReward reward, Action<UIDisplayWindow?>? shown = null) =>
        LeaderboardsPopupFactory.Show(LeaderboardsPopups.Complete, window =>
        {
            (window as WeeklyResultsPanel)?.Setup(reward, Resolver.Need<LeaderboardManager>());
            // Called even when there is no window, as the lobby's reward step waits for this
            // answer. It comes after Setup, so the caller gets a filled window.
            shown?.Invoke(window);
        });

    public void Setup(PendingReward reward, LeaderboardManager leaderboardManager)
    {
        (_reward, _league) = (reward, leaderboardManager);
        (_finalRank.Text, _finalRank.Color) = ($"#{reward.finalRank}", Places.ColorOf(reward.finalRank));
        _prize.Show(reward.productName);
        // A reward with revive tokens and a badge gives two texts with two spaces between them.
        // With no extras the text is empty and the label is hidden.
        _extras.Text = string.Join("  ", ExtrasOf(reward));
        (_extras.Object.ActiveSelf, _claim.Object.ActiveSelf) = (_extras.Text != "", !reward.isClaimed);
        _finalRank.Object.PopIn(delay: 0.2f);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
    }

    protected override SceneObject Layout()
    {
        _claim.Clicked = Claim;
        return OfferArt.Window("lb_results_title", HideWindow,
            OfferArt.Headline(OfferArt.Azure, Icons.Trophy, _finalRank, "lb_results_place"),
            new WellFace().In(Box.Across(140), _prize.Build(Box.Fill(), Pack.Middle, scale: 1.35f)),
            _extras.In(Box.Across(52)),
            _claim.In(Box.Of(520, 150)).Named("Claim").Key("claim"));
    }

    static IEnumerable<string> ExtrasOf(PendingReward reward)
    {
        if (reward.reviveTokens > 0) yield return Loc.Format("lb_extra_revive", reward.reviveTokens);
        if (reward.refreshTokens > 0) yield return Loc.Format("lb_extra_refresh", reward.refreshTokens);
        if (reward.exclusiveSkinId != "") yield return Loc.Get("lb_extra_skin");
        if (reward.badgeId != "") yield return Loc.Get("lb_extra_badge");
    }

    void Claim()
    {
        // A refused claim leaves the window open, with no sound or flight.
        if (_reward is null || !_league!.TryClaimReward(_reward.cycleId, out _)) return;
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        // The flight starts from the prize on this window, so it has to begin before all popups
        // are closed.
        if (_prize.Value is { } product) Goods.Fly(_prize.Object, product);
        OpenPopups.Current.CloseAll();
    }
}
