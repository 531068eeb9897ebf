namespace Spindrift.Core;

/// <summary>The part of the web page around a game in a browser that takes payments.</summary>
public interface ICheckoutPage
{
    /// <summary>Opens the checkout. When it ends, the page passes the id of its session to the game's bridge.</summary>
    void StartCheckout(string priceId);
}
