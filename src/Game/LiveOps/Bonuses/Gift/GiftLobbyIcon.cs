/*
 * Takes a place in the lobby's icon container and lets the controller's events show and hide the
 * button.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The gift's button in the lobby, visible while a gift waits.</summary>
public sealed class GiftLobbyIcon : BaseLobbyIcon, IInjectableOf<GiftsRedeemController>
{
    GiftsRedeemController? controller;

    public void Inject(GiftsRedeemController instance)
    {
        if (Resolver.Find<LobbyIconContainerManager>() is not { } icons) return;
        if (!icons.AddIconInstance(GiftsRedeemController.Gift, this))
        {
            Log.Error($"{GiftsRedeemController.Gift}: There is not enough space in the icon manager for me.");
            return;
        }
        // Set only after the container has accepted the icon. While it is null, Destroyed has no
        // handlers to remove.
        controller = instance;
        Init(instance.OpenGiftPopup);
        // The icon stays hidden until the controller reports a gift.
        Hide();
        instance.ReadyForGiftEvent += Show;
        instance.GiftRedeemedEvent += Hide;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        controller?.ReadyForGiftEvent -= Show;
        controller?.GiftRedeemedEvent -= Hide;
    }
}
