using Spindrift.App;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Tests;

public sealed class GranterTests
{
    static DailyQuestRewardGranter Granter => new(Resolver.Need<AbstractGEManager>().getModelManager());

    [Fact]
    public void A_doubled_reward_is_paid_and_reported_within_the_call_and_leaves_its_product_as_it_was()
    {
        using var shop = new TestShop();
        var (coins, results) = (Products.Named("reward_exp_0")!.AmountOf(Currency.Coins), new List<BuyResult>());
        Granter.GrantScaledReward("reward_exp_0", 2, results.Add);
        Granter.GrantReward("reward_exp_0", results.Add);
        Assert.Equal([(true, 2 * coins), (true, coins)], results.Select(r => (r.success, r.affectedResources![Currency.Coins])));
        Assert.Equal(3 * coins, TestShop.Has(Currency.Coins));
    }

    [Fact]
    public void A_reward_that_is_unknown_or_cannot_be_paid_for_fails()
    {
        using var shop = new TestShop();
        shop.Game.Expect("Product not found: nothing", 1);
        List<BuyResult> results = [];
        Granter.GrantReward("nothing", results.Add);
        Granter.GrantReward(ShopProducts.DuelTickets[2], results.Add);
        Assert.Equal([(false, null), (false, 12)], results.Select(r => (r.success, r.affectedResources?["duelTicket"])));
    }

    [Fact]
    public void Go_leads_to_the_tab_of_the_quest_and_without_a_template_into_the_level()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp().BeginAndLoad());
        game.Until(static () => BarWindowController.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        var router = new DailyQuestGoRouter(static id => id == "upgrade" ? "cards_screen" : null);
        router.GoToQuest("upgrade");
        game.Until(static () => BarWindowController.Instance!.CurrentWindowID == (int)LobbyTab.Cards);
        router.GoToQuest("removed");
        game.UntilBallFlies();
        Assert.Equal(1, Resolver.Need<IInGameEntry>().CurrentLevelNumber);
    }
}
