/*
 * Connects the cards to the rest of the game: the service for offers, the window in a level, and
 * the page, notice and info window in the lobby. Install has to come before the lobby is set up,
 * because it creates the CardsManager whose instance is read there. The rest is a gallery scene,
 * in which DealtOffer replaces the random draw with fixed cards and Rising fills the experience
 * bar.
 */
using Spindrift.Gallery;

namespace Spindrift.Meta;

/// <summary>Provides the ability cards: the player's collection, and the offers of a run.</summary>
sealed class CardsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("card-offer", CardOffer), .. CollectionScenes.All];

    public override void Install() => Services.Add<IUpgradeOfferManager>(CardCatalogue.CreateManagers(CardsTuning.Current));

    public override void AddTo(LevelLayers level) => level.Windows[BehaviourWindows.CardOffers] = static () => new UpgradeOffersWindow();

    public override void AddTo(LobbyLayers lobby)
    {
        // The delegate is bound to the manager that exists now. It serves both as the condition of
        // the notice and as its first value, so the two agree from the start.
        Func<bool> waits = CardsManager.Instance!.CanUpgradeAny;
        lobby.AddPage(LobbyTab.Cards, BarWindowPowerups.Page);
        lobby.AddNotice(LobbyTab.Cards, waits).Value(waits);
        lobby.Windows.Get<BehaviourMenuWindows>()![BehaviourWindows.CardInfo] = static () => new CardInfoWindow();
    }

    /// <summary>A scene with an offer of an upgrade, a new card, and a card for an ad.</summary>
    static SceneObject CardOffer()
    {
        var scene = FieldScenes.Behind<DealtOffer>();
        UpgradeOfferManager.Instance!.PrepareAvailableCardList();
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL6", 7, save: false);
        // Order 30 stays below the 40 of the layer in CardFlight, so that a card that was taken
        // flies over the bar.
        scene.Add(new SceneObject("Lasting", Box.Fill())
        {
            new Canvas { Order = 30 },
            new SceneObject("Top", Edges.Upper())
            {
                HudScene.Experience(new SceneObject("Header", Box.Fill()), [1, 1, 1, 1]), new Rising(),
            },
        });
        return scene;
    }

    sealed class DealtOffer : UpgradeOffersWindow
    {
        /// <summary>
        /// Deals the same three cards whatever the tier. The bonus index 2 must keep pointing at
        /// the card made with isBonus, here the third one.
        /// </summary>
        protected override IReadOnlyList<OfferCard> Draw(bool useTopTier, out int bonusCardIndex)
        {
            bonusCardIndex = 2;
            return
            [
                Card("Saw", UpgradeOfferCardRarityType.RARE, upgrades: 3), Card("Frost", UpgradeOfferCardRarityType.COMMON, upgrades: 0),
                Card("Burn", UpgradeOfferCardRarityType.LEGENDARY, upgrades: 2, isBonus: true),
            ];
        }

        static OfferCard Card(string name, UpgradeOfferCardRarityType rarity, int upgrades, bool isBonus = false)
        {
            // The name must equal a cardName in the collection, since a failed search yields null.
            // A card with no upgrades counts as new: Frost with 0 is new, Saw with 3 is not.
            var collection = CardsManager.Instance!;
            var card = collection.BuildFreshOfferCard(Array.Find(collection.configCards, config => config.cardName == name)!, level: 0);
            (card.rarity, card.isNew, card.cardUpgradeCount, card.bonusCard) = (rarity, upgrades == 0, upgrades, isBonus);
            return card;
        }
    }

    /// <summary>Raises the run to its fifth level, so that its experience bar can be seen.</summary>
    sealed class Rising : Component
    {
        protected override void Start() => Run(Rise());

        /// <summary>
        /// Adds 100 experience per frame and checks the level again after each, so it need not know
        /// what a level costs. Levels count from 0 here, which makes 4 the fifth.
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
