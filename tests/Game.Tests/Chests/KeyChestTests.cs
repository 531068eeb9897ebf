using System.Numerics;
using Spindrift.Lobby;
using Spindrift.Level;
using Spindrift.Meta;
using Spindrift.Shop;
using static Spindrift.Tests.LobbyShop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class KeyChestTests
{
    const string Small = "kit_pack_1", Popular = "kit_pack_2";

    static long Keys => Has(Currency.Keys);

    [Fact]
    public void Ten_chests_show_one_tile_for_each_kind_and_give_what_they_show()
    {
        using var lobby = new LobbyShop();
        var (popup, before) = (Open(lobby, keys: 65), ChestPlay.Owned);
        popup.Chests[1].openMany.Click();
        var after = ChestPlay.Owned;
        Assert.Equal(before.Coins, RewardRig.FrozenCoins);      // the counter waits for those that fly to it
        lobby.Shop.Play(2);

        int[] shown = [.. popup.Result.Tiles.Select(static tile => tile.Count)];
        int[] money = [.. new[] { (int)(after.Coins - before.Coins), (int)(after.Gems - before.Gems) }.Where(static sum => sum > 0)];
        Assert.Equal(money, shown[^money.Length..]);
        Assert.Equal(after.Copies - before.Copies, shown[..^money.Length].Sum());
        Assert.InRange(shown.Length - money.Length, 2, CardsManager.Instance!.configCards.Length);
        Assert.Equal((5, false), (Keys, popup.Result.againButton.Interactable));

        Give(Currency.Keys, 55);
        popup.Result.againButton.Click();
        Assert.Equal(0, Keys);
        BackKey.Press();
        Assert.Equal((false, false), (popup.Result.IsOn, popup.IsHiding));
        BackKey.Press();
        Assert.True(popup.IsHiding);
    }

    [Fact]
    public void Killed_at_any_moment_the_player_has_the_keys_or_all_of_the_prizes()
    {
        var kills = new Kills();
        (long, long, long, int, int) before, after;
        int pressed;
        using (var shop = new TestShop(kills: kills, scene: LobbyContext.Name))
        {
            shop.Until(static () => BarController.Instance != null);
            Give(Currency.Keys, 200);
            KeyChestsPopup.Show();
            shop.Until(IsOpen<KeyChestsPopup>);
            Saving.Now();
            shop.Play(0.5f);
            (before, pressed) = (ChestPlay.Owned, kills.Frame);
            Find.First<KeyChestsPopup>()!.Chests[2].openMany.Click();
            shop.Play(3);
            after = ChestPlay.Owned;
        }
        var looks = 0;
        kills.LookAtEach((files, frame) =>
        {
            if (frame <= pressed) return;
            using var again = new TestShop(files, waitsForStore: false);
            Assert.Contains(ChestPlay.Owned, new[] { before, after });
            if (ChestPlay.Owned == after) looks++;
        });
        Assert.True(before != after && looks > 1, "The opening is stored at once, and not only when the game ends");
    }

    [Theory]
    [InlineData(3, 30, true, false, $"{Small} {Popular} Ad", 13)]
    [InlineData(3, 60, true, false, $"{Popular} {Small} Ad", 63)]
    [InlineData(3, 30, true, true, $"{Popular} {Small} Ad", 93)]
    [InlineData(25, 30, true, false, $"Ad {Small}", 5)]
    [InlineData(25, 30, false, false, $"{Small} {Popular} Ad", 35)]
    [InlineData(3, 180, true, false, $"{Popular} {Small} Ad", null)]
    public void The_likeliest_way_to_keys_comes_first(int keys, int cost, bool hasAd, bool hasPaid, string order, int? left)
    {
        using var lobby = new LobbyShop { IsAdReady = hasAd };
        Give(Currency.Keys, keys - Keys);
        if (hasPaid) Resolver.Need<IPrefs>().SetInt(KeysShortagePopup.PaidPrefsKey, 1);
        lobby.Shop.Heard.Clear();
        Resolver.Need<IKeysShortagePopup>().Show(ChestType.COMM, cost, static () => { });
        var offer = lobby.Await<KeysShortagePopup>().Object;

        Assert.Equal($"COMM {order} Quests", string.Join(' ', offer.AllBelow<TileFace>(false).Select(static tile => tile.Object.Name)));
        Assert.Equal(left is null ? null : Loc.Format("keys_short_left", left),
            Words(offer).SingleOrDefault(static w => w.Contains("left")));
        Assert.Equal(order.Split(' ').Except(["Ad"]),
            lobby.Shop.All(BillingManager.Events.ProductShow.name).Select(static shown => ((PurchaseButton)shown.Sender!).ProductName));
    }

    [Theory]
    [InlineData("ad", 5)]
    [InlineData("pack", 35)]
    [InlineData("ad after closing", 35)]
    public void The_chests_open_once_the_keys_suffice_unless_the_offer_was_closed(string way, int keysLeft)
    {
        using var lobby = new LobbyShop();
        var popup = Open(lobby, keys: 25);
        Assert.Equal((Tones.Second, KeyChestsPopup.NotEnoughFill), (popup.Chests[0].openOne.Tones, popup.Chests[0].openMany.Tones));
        popup.Chests[0].openMany.Click();
        var offer = lobby.Await<KeysShortagePopup>();
        if (way == "pack") lobby.Pay(Small);
        else offer.Object.FindBelow("Ad")!.GetBelow<PushButton>(inactive: false)!.Click();
        if (way == "ad after closing") offer.HideWindow();
        lobby.Ad.Complete?.Invoke();
        lobby.Shop.Play(1);

        Assert.Equal((keysLeft, way != "ad after closing", false), (Keys, popup.Result.IsOn, IsOpen<KeysShortagePopup>()));
        Assert.Equal(way == "pack" ? 1 : 0, Resolver.Need<IPrefs>().GetInt(KeysShortagePopup.PaidPrefsKey, 0));
    }

    [Fact]
    public void A_chest_after_a_run_is_opened_through_the_offer_too()
    {
        using var shop = new TestShop(scene: InGameContext.Name);
        ChestPlay.Variables.SetCommonWorldKeys("W1", "LVL6", 6, save: true);
        shop.Until(static () => LevelManager.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        LevelManager.Instance!.PrematureExit();
        var chest = Tools.RunEnd.ToChests(shop.Step)!.Group!.m_chestButtons[^1];
        ChestPlay.Variables.SetCurrency(Currency.Keys, 0);
        chest.PressButton();
        shop.Until(IsOpen<KeysShortagePopup>);
        Give(Currency.Keys, 20);
        shop.Play(0.5f);
        Assert.Equal((true, 2), (chest.IsOpened, Keys));
    }

    [Fact]
    public void Keys_from_the_store_fly_once_and_only_when_the_player_is_back()
    {
        using var shop = new TestShop();
        var flights = new Flights();
        Resolver.D!.Register<IVFXSystem>(flights);
        var (controller, before) = (Find.First<StoreKeysFlight>()!.Object.Get<RealCurrencyProductController>()!, Keys);
        shop.Until(controller.IsPurchaseAvailable);
        controller.TryPurchseProduct();
        shop.Game.Game.SetFocus(false);
        shop.Press("Paid");
        shop.Until(() => Keys > before);
        shop.Play(1);
        Assert.Empty(flights);
        shop.Game.Game.SetFocus(true);
        shop.Play(1);
        Assert.Equal([Currency.Keys], flights);
    }

    static KeyChestsPopup Open(LobbyShop lobby, int keys)
    {
        Give(Currency.Keys, keys - Keys);
        KeyChestsPopup.Show();
        return lobby.Await<KeyChestsPopup>();
    }

    sealed class Flights : List<string>, IVFXSystem
    {
        public Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world) => default;

        public void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step) =>
            Add(key);

        public void Discard(string key) { }

        public void SetGameCamera(Camera camera) { }

        public void NotifyCollectableArrivalTiming(string key, float seconds) { }

        public void HoldCollectable(string key, float longest) { }
    }
}
