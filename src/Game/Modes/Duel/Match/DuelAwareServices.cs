using Spindrift.Ads;
using Spindrift.Level;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Changes how the rest of the game behaves while a duel runs.</summary>
static class DuelAwareServices
{
    /// <summary>Subscribes to duel events. Called once, for all duels.</summary>
    internal static void Join()
    {
        DuelBridge.OnStarting += static () => Intro?.OnRunStarting();
        DuelLaunch.Current.Failed += static () => Intro?.Hide();
        DuelLevelManager.OnConstructed += static () => Switch(inDuel: true);
        DuelLevelManager.OnAbandoned += static () => SwitchLasting(inDuel: false);
        DuelLevelManager.OnResolved += static _ =>
        {
            Switch(inDuel: false);

            // These windows don't pause a duel, and there is no run left to leave.
            Find.First<EndRoundWindow>()?.HideWindow();
            Find.First<Settings.SettingsWindow>()?.HideWindow();
        };
    }

    internal static ModeIntroTutorial? Intro => ModeIntroTutorial.Of(ModeIntroTutorial.Mode.Duel);

    static void Switch(bool inDuel)
    {
        SwitchLasting(inDuel);
        DuelAwareUpgradeButtons(inDuel);
        DuelAwareBanner(inDuel);
        DuelAwareExperienceBar(inDuel);
        DuelAwareRewardedOffers(inDuel);
        DuelAwareRewardOfferHook(inDuel);
    }

    static void DuelAwareUpgradeButtons(bool inDuel) => ControlButtonController.Instance?.GameStartedActivete(inDuel);

    static void DuelAwareBanner(bool inDuel)
    {
        if (!inDuel) BannerManager.Instance?.HideBannerForDuelEnd();
    }

    static void DuelAwareExperienceBar(bool inDuel) => ExperianceController.Instance?.SetPausedForDuel(inDuel);

    static void DuelAwareRewardedOffers(bool inDuel) => ControlButtonController.Instance?.SetRewardedOfferAddLevelsPausedForDuel(inDuel);

    /// <summary>The bubbles stay hidden when the duel is decided: the result follows, and then another scene.</summary>
    static void DuelAwareRewardOfferHook(bool inDuel)
    {
        if (!inDuel) return;
        foreach (var bubble in Find.All<RewardOfferView>()) bubble.SetHiddenForDuel(true);
    }

    /// <summary>Switches what outlives the scene, and so must be restored even if a duel is never decided.</summary>
    static void SwitchLasting(bool inDuel)
    {
        Resolver.Need<ActiveRingLevelOwnerProvider>().duelOwner = inDuel ? S.DI<DuelLevelManager>() : null;
        var time = Resolver.Need<SceneScopedTimeScaleManager>();
        if (inDuel)
        {
            time.OnDuelConstructed();
            Intro?.OnDuelConstructed();
        }
        else
        {
            time.OnDuelResolved();
            Intro?.Hide();
        }
    }
}

/// <summary>Prevents interstitials during a duel, which would continue behind them.</summary>
public sealed class DuelAwareInterstitialManager(IInterstitialManager inner) : IInterstitialManager
{
    public void ShowInterstitial(string placement, Action done, Action failure)
    {
        if (S.DI<DuelLevelManager>() is { IsActive: true }) failure();
        else inner.ShowInterstitial(placement, done, failure);
    }

    public bool BoughtNoAds() => inner.BoughtNoAds();
}
