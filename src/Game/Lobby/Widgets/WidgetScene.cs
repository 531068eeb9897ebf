/*
 * Builds a stage on which counters, rainbows, the shine and upgrade buttons can be watched
 * together. Build first creates the components that it must configure or refer to again, then
 * places everything in one expression. The local function Give is handed to both the button and
 * the stage, so either can change the currencies that the counters show.
 */
namespace Spindrift.Lobby;

/// <summary>Gallery: rainbows, the shine, counters that step, and upgrades for gems.</summary>
static class WidgetScene
{
    internal static SceneObject Build()
    {
        var variables = Resolver.Need<IGlobalVariables>();
        var coins = new Counter(Icons.Coin);
        // This component gets the same Counter that carries it in the row below. With Part, the
        // step is the change divided by 4, so a gain of 1000 coins is shown in steps of 250.
        var stepping = new VornelFieldCurrencyCounter
        {
            m_currency = Currency.Coins, m_counter = coins, m_collectableChangeStepType = CollectableChangeStepTypes.Part,
            m_changeStepValue = 4, m_timerAddCurrency = 2,
        };
        var damage = new BarCoreUpgradesButton { m_upgradeDescription = RunUpgrades.WorkshopDamage, m_desct1 = "Damage ", m_prefix = "×" };
        var cash = new BarCoreUpgradesButton { m_upgradeDescription = RunUpgrades.StartCash, m_boostType = CoreUpgradeType.START_CASH };
        var poor = new CoreUpgradeNotEnoughBlob { NotEnoughCurrency = static () => true };
        return GalleryStage.Showing(
            new Row { Spacing = 20 }.In(Box.From(90, 120, 68),
                coins.At(0, 0).With(stepping), LobbyFrame.Counter(Currency.Gems), LobbyFrame.Counter(Currency.Keys)),
            Fonts.Display(130, Palette.White).Lifted().Says("Legendary").At(90, 280, 900, 160).With(new RainbowText()),
            new PlateFace { Radius = 50 }.At(90, 490, 900, 260).With(new RainbowGradient()),
            new PushButton("More", Give).At(290, 830, 500, 160, ShineSweep.Over(Box.Fill(bottom: 12), radius: 32, every: 1)),
            damage.Build(Box.At(90, 1080, 900, 136)), cash.Build(Box.At(90, 1240, 900, 136)),
            new PushButton("<sprite=6>9100") { Interactable = false }.At(290, 1560, 500, 130).With(poor))
            .With(GalleryStage.Does(Give)).With(GalleryStage.Does(poor.Show, after: 1));

        // Passes save: false with each amount, since these are only there to set the counters
        // moving.
        void Give()
        {
            variables.For("gallery").AddCurrency(Currency.Coins, 1000, save: false);
            variables.AddCurrency(Currency.Gems, 150, save: false);
            variables.AddCurrency(Currency.Keys, 5, save: false);
        }
    }
}
