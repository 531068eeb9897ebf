using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Gallery;

/// <summary>The run of a player who has come a little way: workshop levels, cards, keys.</summary>
static class RunScenes
{
    sealed class Cards : IUpgradeOfferManager
    {
        static readonly (string Icon, UpgradeOfferCardSlot Slot, int Level)[] s_taken =
        [
            (Icons.SawCard, UpgradeOfferCardSlot.BALL, 3), (Icons.ShockwaveCard, UpgradeOfferCardSlot.BALL, 1),
            (Icons.BurnCard, UpgradeOfferCardSlot.TRAIL, 2), (Icons.PowerCard, UpgradeOfferCardSlot.NONE, 2),
        ];

        readonly OfferCard[] _cards = [.. s_taken.Select(static card => new OfferCard
        {
            cardConfig = new CardConfig { cardName = card.Icon, cardSprite = Sheet.Current.Find(card.Icon), cardSlot = card.Slot },
            cardUpgradeCount = card.Level,
            cardEffectivenessValue = 1200 * card.Level,
        })];

        public int BallSlot => 3;

        public int TrailSlot => 3;

        public int BoostSlots => 2;

        public bool HasAnyOffers() => false;

        public IReadOnlyList<OfferCard> GetOwnedCards() => _cards;
    }

    internal static SceneObject Hud()
    {
        var scene = InGameContext.Build();
        var cards = new Cards();
        Resolver.D!.Register<IUpgradeOfferManager>(cards);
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
        LevelManager.OnLevelConstructionAction += () =>
        {
            foreach (var card in cards.GetOwnedCards()) RunHud.Controls?.AddCard(card);
            RunHud.Experience?.AddExperiance(100);
        };
        return scene;
    }
}
