/*
 * Puts a run into a state of some progress so that its display has something to show. Hud builds
 * the level context first, then registers a Cards instance as the upgrade offer manager and lets
 * ComeALittleWay write keys, currencies and workshop values. Cards and experience reach the
 * display later, when the level construction action fires. ComeALittleWay resolves its services on
 * entry, so they must be registered before it is called.
 */
using Spindrift.Level;
using Spindrift.Meta;

namespace Spindrift.Gallery;

/// <summary>Run scenes of a player with some progress: workshop levels, cards and keys.</summary>
static class RunScenes
{
    /// <summary>An offer manager with the given cards already taken.</summary>
    internal sealed class Cards(params string[] names) : IUpgradeOfferManager
    {
        /// <summary>
        /// Filled while the object is constructed, so CardsManager.Instance must exist by then, and
        /// First throws on a name that no config has. Upgrade counts cycle, giving four cards 3, 1,
        /// 2 and 3; effectiveness falls by 1200 a card, from 4800 to 1200.
        /// </summary>
        readonly OfferCard[] _cards = [.. names.Select(static (name, i) => new OfferCard
        {
            cardConfig = CardsManager.Instance!.configCards.First(config => config.cardName == name),
            cardUpgradeCount = 1 + (i + 2) % 3,
            cardEffectivenessValue = 1200 * (4 - i),
        })];

        public int BallSlot => 3;

        public int TrailSlot => 3;

        public int BoostSlots => 3;

        public bool HasAnyOffers() => false;

        public IReadOnlyList<OfferCard> GetOwnedCards() => _cards;
    }

    internal static SceneObject Hud()
    {
        var scene = InGameContext.Build();
        var cards = new Cards("Saw", "Bounce", "Burn", "Power");
        Resolver.D!.Register<IUpgradeOfferManager>(cards);
        ComeALittleWay();
        LevelManager.OnLevelConstructionAction += () =>
        {
            // The null-conditional calls skip a part of the display that does not exist when the
            // action fires.
            foreach (var card in cards.GetOwnedCards()) RunHud.Controls?.AddCard(card);
            RunHud.Experience?.AddExperiance(100);
        };
        return scene;
    }

    internal static void ComeALittleWay()
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", "LVL6", 7, save: false);
        variables.SetCurrentGameStoryPoint(1);
        Resolver.Need<ObsidiaInGameEntry>().ChooseLevel("6");
        variables.SetCurrency(Currency.Gems, 48);
        variables.SetCurrency(Currency.Keys, 7);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, 16);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopIncome.upgradekey, 11);
        Preferences.Set("Cash", 1340);
        Preferences.Set(WorkshopKeys.CritChance, 2.5f);
        Preferences.Set(WorkshopKeys.CritFactor, 3);
        Preferences.Set(WorkshopKeys.Speed, 85);
        Preferences.Set(WorkshopKeys.StartCash, 200);
        Preferences.Set(WorkshopKeys.CashPerRing, 12);
        Preferences.Set(WorkshopKeys.CoinsPerRing, 5);
    }
}
