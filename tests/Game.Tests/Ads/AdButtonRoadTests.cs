/*
 * Starts the whole app with HouseAds connected as its ad network, then presses the real buttons
 * and checks what they pay and which locations they report. One test goes through the store's
 * cards, the other through the chest window after a run that is ended early. Both use Watch, which
 * clicks a button, lets the ad play out and waits until the next one has loaded, so that calls can
 * follow each other directly.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Outside;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>The buttons of store and chest window with nothing scripted between them and the house's network.</summary>
public sealed class AdButtonRoadTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly HouseAds _house = new();

    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    static IEnumerable<string> Watched => AdsGame.History.Select(static ad => ad.location);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_cards_of_the_store_wait_for_an_ad_and_pay_one_after_the_other()
    {
        // The fault is set before the app starts, so its first request already finds no ad and
        // both cards must be disabled.
        _house.Fault = AdFault.NoFill;
        Assert.True(new SpindriftApp().Connect<IAdNetwork>(_house).BeginAndLoad());
        BarController.Instance!.PressBar_Store();
        _game.Play(1.5f);
        var (gems, chest) = (Card(StoreSpecialType.GEM_CHEST), Card(StoreSpecialType.SKIN_CHEST));
        Assert.False(gems.Interactable || chest.Interactable);
        _house.Fault = AdFault.None;
        _game.Play(5);

        gems.Click();
        _game.Play(1);
        _game.Until(() => !_house.IsShowing);
        _game.Step(3);
        Assert.False(gems.Interactable || chest.Interactable);      // the next ad is still loading
        _game.Play(HouseAds.LoadTime + 0.5f);
        // With the gems at zero, the balance after the ad equals the reward itself. Clearing the
        // history drops the ad watched above, so only the next two are compared.
        Variables.SetCurrency(Currency.Gems, 0);
        AdsGame.History.Clear();

        var coins = Variables.GetCurrency(Currency.Coins);
        Watch(gems);
        Assert.Equal(BarStoreSpecialCard.GemReward, Variables.GetCurrency(Currency.Gems));
        Watch(chest);
        Assert.True(Variables.GetCurrency(Currency.Coins) > coins);
        Assert.Equal(["store_gem", "store_chest"], Watched);
        Assert.True(gems.Interactable && chest.Interactable);

        static PushButton Card(StoreSpecialType type) =>
            Find.All<BarStoreSpecialCard>().Single(card => card.m_storeSpecialType == type).m_button;
    }

    [Fact]
    public void The_chest_window_gives_keys_and_doubles_its_prizes()
    {
        var app = new SpindriftApp { Scene = InGameContext.Name, Loaded = () => Variables.SetCommonWorldKeys("W1", "LVL3", 3, save: true) };
        Assert.True(app.Connect<IAdNetwork>(_house).BeginAndLoad());
        _game.Until(static () => LevelManager.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        LevelManager.Instance!.PrematureExit();
        var window = RunEnd.ToChests(() => _game.Step())!;
        // A free chest is opened first so that there are prizes to double, and the counts below
        // are taken only after it has played.
        window.Group!.m_chestButtons.First(static chest => chest.Offer.IsFree).PressButton();
        _game.Play(6);

        var (keys, prizes) = (Variables.GetCurrency(Currency.Keys), Prizes());
        Watch(Find.First<FreeKeysButton>()!.m_button);
        Watch(window.m_doubleButton.m_button);
        Assert.Equal((keys + FreeKeysButton.Keys, 2 * prizes), (Variables.GetCurrency(Currency.Keys), Prizes()));
        Assert.Equal(["more_keys", "double_reward"], Watched);

        static long Prizes() => ChestPlay.Haul.Prizes.Sum(static prize => (long)prize.count);
    }

    /// <summary>Until the next ad has loaded.</summary>
    void Watch(PushButton button)
    {
        Assert.True(button.Interactable);
        button.Click();
        _game.Play(1);
        Assert.True(_house.IsShowing);
        // The ad's length, the load time and one second to spare. Without the load time the next
        // call would find its button disabled.
        _game.Play(HouseAd.Length + HouseAds.LoadTime + 1);
    }
}
