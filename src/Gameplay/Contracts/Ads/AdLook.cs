using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>What a button that pays with an ad shows to this player: a film, or a crown to a VIP, who need not watch.</summary>
public static class AdLook
{
    public static bool IsVip => Resolver.Find<IVipAutoRewards>() is { Active: true };

    public static string Icon => IsVip ? Icons.Vip : Icons.Ad;

    /// <summary>While none is ready the button waits with a clock.</summary>
    public static void ShowAd(this PushButton button, bool isReady) =>
        (button.Icon, button.Tones, button.Interactable) = (isReady || IsVip ? Icon : Icons.Clock, Tones.Ad, isReady);
}
