namespace Spindrift.Lobby;

/// <summary>A hint on the coin counter: a tap shows how much the coin packs multiply the player's coins.</summary>
public sealed class CoinInfoBlob : HintBubble
{
    public CoinInfoBlob() => (IsBelow, AutoHideSeconds) = (true, 3);

    public void Toggle()
    {
        if (IsShown) Hide();
        else Show(Loc.Get(BarWindowController.PurchasedCoinMultiplier is var x and (2 or 3 or 6) ? $"coin_info_x{x}" : "coin_info_x1"));
    }

    protected override void Wake() => Object.Add(new Button(Toggle));
}
