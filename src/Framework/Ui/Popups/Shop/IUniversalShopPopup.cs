namespace Spindrift.Framework;

/// <summary>The sections of a shop.</summary>
public enum ShopContext
{
    golds,
    coins,
    boosters,
    sets,
}

/// <summary>A shop of several sections, which its opener sends to one of them.</summary>
public interface IUniversalShopPopup
{
    void SetStartingShopContext(ShopContext context);
}
