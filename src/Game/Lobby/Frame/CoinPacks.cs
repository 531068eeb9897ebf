using Spindrift.PlayerData;

namespace Spindrift.Lobby;

/// <summary>The coin packs that the player owns. They are not saved here, but read from the store's list of purchases.</summary>
public sealed class CoinPacks : ICoinMultiplier
{
    public event Action? Changed;

    public bool CoinX2 { get; private set; }

    public bool CoinX3 { get; private set; }

    public int Purchased => Factor(CoinX2, CoinX3);

    public static int Factor(bool coinX2, bool coinX3) => (coinX2 ? 2 : 1) * (coinX3 ? 3 : 1);

    public void SetBought(StoreSpecialType type)
    {
        CoinX2 |= type == StoreSpecialType.COIN_X2;
        CoinX3 |= type == StoreSpecialType.COIN_X3;
        Events.Tell(Changed);
    }

    /// <summary>Adopts the packs that the store lists as owned, now and whenever that list changes.</summary>
    internal void Follow(IQZBillingProvider? billing)
    {
        if (billing is null) return;
        billing.PurchasedNonConsumablesChanged += ReadPurchases;
        ReadPurchases();

        void ReadPurchases()
        {
            if (!CoinX2 && billing.PurchasedNonConsumables.Contains(ShopProducts.CoinX2)) SetBought(StoreSpecialType.COIN_X2);
            if (!CoinX3 && billing.PurchasedNonConsumables.Contains(ShopProducts.CoinX3)) SetBought(StoreSpecialType.COIN_X3);
        }
    }
}
