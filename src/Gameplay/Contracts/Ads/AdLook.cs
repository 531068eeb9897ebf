using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The sign on buttons that pay with an ad: a film, or a crown for a VIP, who need not watch.</summary>
public static class AdLook
{
    public static bool IsVip => Resolver.Find<IVipAutoRewards>() is { Active: true };

    public static string Icon => IsVip ? Icons.Vip : Icons.Ad;

    /// <summary>Shows the sign for an ad on the button, or a clock while no ad is ready.</summary>
    public static void ShowAd(this PushButton button, bool isReady) =>
        (button.Icon, button.Tones, button.Interactable) = (isReady || IsVip ? Icon : Icons.Clock, Tones.Ad, isReady);
}
