namespace Spindrift.Core;

/// <summary>The part of the page around a game in a browser that takes payments.</summary>
public interface ICheckoutPage
{
    /// <summary>When the checkout ends, the page hands the id of its session to the game's bridge.</summary>
    void StartCheckout(string priceId);
}
