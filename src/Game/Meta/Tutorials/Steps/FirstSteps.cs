using Spindrift.Lobby;
using static Spindrift.Meta.TutorialType;

namespace Spindrift.Meta;

/// <summary>The tutorial steps in the lobby: levelling up a card after the first run, and the workshop once it opens.</summary>
static class FirstSteps
{
    /// <summary>The card of the first step. The first chest contains enough copies for its next level.</summary>
    const string FirstCard = "Power";

    static bool HasCards => CardsManager.Instance != null;

    static bool CanBuyDamage => Resolver.Find<WorkshopProgress>()?.CanBuy(RunUpgrades.WorkshopDamage) ?? false;

    static bool HasBoughtDamage => Resolver.Find<WorkshopProgress>()?.Level(RunUpgrades.WorkshopDamage) > 0;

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
            // This is only a recommendation, as the player can afford further levels and the first prize is near.
            Tab(POPUP, LobbyTab.Home, null),
            new(POPUP, Play, "tutorial_play_on", static () => HasBoughtDamage),
            new(POPUP, Play, null, static () => !HasBoughtDamage),
        ], completionThreshold: 2),
    ];

    /// <summary>Whether the first card can be levelled up. False if the player skipped the first chests or has already done it.</summary>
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
