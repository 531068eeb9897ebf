/*
 * Builds scenes in which a window or end screen opens over the playing field. Over and RunEnd hold
 * the common frame: both prepare the game services first, then return a scene whose Does component
 * triggers the opening after a delay. The public scenes choose the window or the outcome and add
 * what it needs, such as cards, stored values or a progress label. DealtOffer replaces the drawing
 * of cards by a fixed hand, and Rising fills the experience bar step by step.
 */
using System.Collections;
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Legacy;
using Spindrift.Meta;
using Spindrift.Settings;

namespace Spindrift.Gallery;

/// <summary>Windows as they open over the field.</summary>
static class WindowScenes
{
    internal static SceneObject Settings() => Over(() => new SettingsWindow());

    internal static SceneObject Leave() => Over(() => new EndRoundWindow());

    internal static SceneObject Revive()
    {
        var scene = Over(() => new ReviveWindow());
        // Comes after Over, because that call prepares the game services.
        UpgradeOfferManager.Instance!.PrepareAvailableCardList();
        // Serves only as the counter that LevelProgressInfo refers to; being disabled, it is not
        // meant to be seen.
        var progress = new Label { Enabled = false };
        scene.Add(new SceneObject("Progress")
        {
            progress, new LevelProgressInfo { m_levelCounter = progress },
            new Does(static () => LevelProgressInfo.Instance!.SetProgress(0, 0.62f)),
        });
        return scene;
    }

    /// <summary>An upgrade, a new card, and one for an ad.</summary>
    internal static SceneObject CardOffer()
    {
        // DealtOffer stands in for the usual offer window, so the same three cards appear each
        // time.
        var scene = Over(() => new DealtOffer());
        UpgradeOfferManager.Instance!.PrepareAvailableCardList();
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL6", 7, save: false);
        // Its canvas has order 30 against 20 for the windows, which keeps the experience bar in
        // front of the offer.
        scene.Add(new SceneObject("Lasting", Box.Fill())
        {
            new Canvas { Order = 30 },
            new SceneObject("Top", Box.On(0.5f, 1, Screen.CanvasWidth, Screen.CanvasHeight, y: -Screen.CanvasHeight / 2))
            {
                HudScene.Experience(new SceneObject("Header", Box.Fill()), [1, 1, 1, 1]), new Rising(),
            },
        });
        return scene;
    }

    internal static SceneObject RunWon() => RunEnd(won: true, progress: 1, best: 1, "Saw", "Power");

    /// <summary>
    /// Progress stays below the best value, so the two can be told apart, whereas a won run has 1
    /// for both.
    /// </summary>
    internal static SceneObject RunLost() => RunEnd(won: false, progress: 0.62f, best: 0.8f, "Saw", "Burn", "Frost", "Learning");

    internal static SceneObject Ad()
    {
        GameServices.Prepare();
        // The request is made from a component, so it runs once the scene has started and not
        // while it is being built. If no rewarded manager is registered, nothing happens.
        return new SceneObject("Ad")
        {
            FieldScenes.Field(),
            new Does(static () =>
                Resolver.Find<IRewardedManager>()?.ShowRewarded(AdPlacements.Revive, null, static () => { }, static () => { })),
        };
    }

    static SceneObject RunEnd(bool won, float progress, float best, params string[] cards)
    {
        GameServices.Prepare();
        Preferences.Set("CoinEarn", 148);
        return new SceneObject("RunEnd")
        {
            FieldScenes.Field(),
            new SceneObject("Screens", Box.Fill())
            {
                new Canvas { Order = 10 }, new SceneObject("RunEnd", Box.Fill()) { new RunEndScreen { IsWon = () => won } },
            },
            new Does(() =>
            {
                // Registered here and not while building, since the constructor of Cards already
                // looks up configs in CardsManager.Instance. Cards and statistics are set before
                // the end-of-level elements are shown, so that the screen finds them.
                Resolver.D!.Register<IUpgradeOfferManager>(new RunScenes.Cards(cards));
                GameStats.Instance!.PrepareStats(5, progress, best);
                Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.EndOfLevel);
            }, after: 1.1f),
        };
    }

    /// <summary>
    /// Takes a factory, so the window is not created here. It is stored under key 0, the same
    /// number that ShowBehaviourWindows is given 2.6 seconds later; the two have to match.
    /// </summary>
    static SceneObject Over(Func<UIDisplayWindow> window)
    {
        GameServices.Prepare();
        return new SceneObject("Window")
        {
            FieldScenes.Field(),
            InLevelAds.Build(),
            new SceneObject("Windows", Box.Fill())
            {
                new Canvas { Order = 20 }, new BehaviourMenuWindows { [0] = window },
                new Does(static () => Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(0), after: 2.6f),
            },
        };
    }

    sealed class DealtOffer : UpgradeOffersWindow
    {
        /// <summary>
        /// Ignores useTopTier and returns a fixed hand that covers the three cases: an upgrade, a
        /// new card and a bonus card.
        /// </summary>
        protected override IReadOnlyList<OfferCard> Draw(bool useTopTier, out int bonusCardIndex)
        {
            // The position of the card made with isBonus: true, counted from zero. Reordering the
            // hand means changing this too.
            bonusCardIndex = 2;
            return
            [
                Card("Saw", UpgradeOfferCardRarityType.RARE, upgrades: 3), Card("Frost", UpgradeOfferCardRarityType.COMMON, upgrades: 0),
                Card("Burn", UpgradeOfferCardRarityType.LEGENDARY, upgrades: 2, isBonus: true),
            ];
        }

        /// <summary>
        /// Lets the collection build an ordinary card, then overwrites the fields that matter here.
        /// The name must match a cardName in configCards. Zero upgrades marks a card as new, so
        /// Frost is new while Saw, with 3, is not.
        /// </summary>
        static OfferCard Card(string name, UpgradeOfferCardRarityType rarity, int upgrades, bool isBonus = false)
        {
            var collection = CardsManager.Instance!;
            var card = collection.BuildFreshOfferCard(Array.Find(collection.configCards, config => config.cardName == name)!, level: 0);
            (card.rarity, card.isNew, card.cardUpgradeCount, card.bonusCard) = (rarity, upgrades == 0, upgrades, isBonus);
            return card;
        }
    }

    /// <summary>Does one thing, at once or later.</summary>
    sealed class Does(Action what, float after = 0) : Component
    {
        /// <summary>
        /// Even with a delay of 0 the action goes through Later, so scheduling has a single path.
        /// </summary>
        protected override void Start() => Object.Later(after, what);
    }

    /// <summary>The experience bar of a run at its fifth level.</summary>
    sealed class Rising : Component
    {
        protected override void Start() => Run(Rise());

        /// <summary>
        /// Adds 100 experience per frame until CurrentPlayerLevel reaches 4, calling Continue after
        /// each addition. Levels count from zero here, so 4 is the fifth. Yielding between steps
        /// spreads the climb over frames instead of finishing it within one.
        /// </summary>
        static IEnumerator Rise()
        {
            var bar = ExperianceController.Instance!;
            bar.ResetView();
            while (bar.CurrentPlayerLevel < 4)
            {
                bar.AddExperiance(100);
                bar.Continue();
                yield return null;
            }
        }
    }
}
