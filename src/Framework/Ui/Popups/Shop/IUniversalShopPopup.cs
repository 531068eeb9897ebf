namespace Spindrift.Framework;

/// <summary>The sections of a shop.</summary>
public enum ShopContext
{
    golds,
    coins,
    boosters,
    sets,
}

/// <summary>A shop with several sections, of which the caller chooses one to show.</summary>
public interface IUniversalShopPopup
{
    void SetStartingShopContext(ShopContext context);
}
