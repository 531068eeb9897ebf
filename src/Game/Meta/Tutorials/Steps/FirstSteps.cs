using Spindrift.Lobby;
using static Spindrift.Meta.TutorialType;

namespace Spindrift.Meta;

/// <summary>What a newcomer is shown in the lobby: a card's level after the first run, the workshop once it opens.</summary>
static class FirstSteps
{
    /// <summary>The first chest brings the copies for its level.</summary>
    const string FirstCard = "Power";

    static bool HasCards => CardsManager.Instance != null;

    static bool CanBuyDamage => Resolver.Find<WorkshopProgress>()?.CanBuy(RunUpgrades.WorkshopDamage) ?? false;

    public static TutorialStep[] All() =>
    [
        new([
            Tab(OVERLAY, LobbyTab.Cards, "tutorial_cards", static () => HasCards),
            new(OVERLAY, static () => BarWindowPowerups.Instance?.CardOf(FirstCard)?.Object, "tutorial_card", CanLevelUp),
            new(OVERLAY, static () => CardInfoWindow.Instance?.UpgradeButton.Object, "tutorial_card_upgrade", CanLevelUp),
            new(OVERLAY, static () => CardInfoWindow.Instance?.CloseButton.Object, "tutorial_card_close", IsCardOpen),
            Tab(OVERLAY, LobbyTab.Home, "tutorial_home"),
            new(OVERLAY, Play, "tutorial_play"),
        ], completionThreshold: 3),
        new([
            Tab(OVERLAY, LobbyTab.Workshop, "tutorial_workshop", static () => Resolver.Find<WorkshopProgress>() != null),
            new(OVERLAY, static () => BarWorkshop.Instance?.DamageButton.m_button.Object, "tutorial_damage", static () => CanBuyDamage),
            // Only recommended: the coins are enough for more levels, and the first prize is near.
            Tab(POPUP, LobbyTab.Home, null),
            new(POPUP, Play, "tutorial_play_on"),
        ], completionThreshold: 2),
    ];

    /// <summary>Not for a player who left before the first chests, or right after the upgrade.</summary>
    static bool CanLevelUp() =>
        CardsManager.Instance is { } cards && Array.FindIndex(cards.configCards, static c => c.cardName == FirstCard) is >= 0 and var i
        && cards.Standing(i).CanUpgrade;

    static bool IsCardOpen() => OpenPopups.Current.TopWindow is CardInfoWindow;

    static TutorialTask Tab(TutorialType type, LobbyTab tab, string? textKey, Func<bool>? isDue = null) => new(
        type, () => BarController.Instance?[tab].Object, textKey,
        () => BarWindowController.Instance?.Current != tab && (isDue?.Invoke() ?? true));

    static SceneObject? Play()
    {
        var home = BarWindowController.Instance?.PageOf(LobbyTab.Home);
        if (home != null && home.Get<ChapterTutorialButton>() is null) home.Add(new ChapterTutorialButton());
        return home;
    }
}
