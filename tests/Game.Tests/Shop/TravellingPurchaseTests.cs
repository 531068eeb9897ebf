/*
 * Buys on one device and then loads a second one, to show that gems and ownership travel between
 * them through the synced player data without being granted twice.
 */
using Spindrift.PlayerData;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class TravellingPurchaseTests : SyncTest
{
    [Fact]
    public void What_was_bought_on_one_device_is_there_on_the_other_and_is_not_granted_there_again()
    {
        Launch(Phone);
        foreach (var product in (string[])["gold_pack_1", "gold_pack_1", ShopProducts.CoinX2]) Bought(product);
        // Gives the purchases time to be synced before the second device starts.
        Studio.Play(Game, 35);

        Launch(Tablet);
        Studio.Until(Game, static () => Gems > 0);
        Assert.Equal((310, true), (Gems, Owns(ShopProducts.CoinX2)));
        // Buying what is already owned still gets an answer, and the exact total would reveal a
        // second grant.
        Bought(ShopProducts.CoinX2);
        Assert.Equal(310, Gems);
    }

    void Bought(string product)
    {
        var answers = Buy(product);
        Studio.Until(Game, () => answers.Count > 0);
    }
}
