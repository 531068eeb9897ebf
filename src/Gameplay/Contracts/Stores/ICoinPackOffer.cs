/*
 * Shows a store offer chosen by its StoreSpecialType and tells whether one is on show.
 */
namespace Spindrift.Gameplay;

public interface ICoinPackOffer
{
    void Show(StoreSpecialType offer);

    bool IsShown { get; }
}

public enum StoreSpecialType
{
    REMOVE_ADS = 0,
    SKIN_CHEST = 1,
    GEM_CHEST = 2,
    COIN_X2 = 3,
    COIN_X3 = 4,
}
