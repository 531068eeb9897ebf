/*
 * Decides whether VipAd may pay a VIP at a placement without showing an ad, and records each
 * payout. VipAd asks CanUse, which sets the server's limit against today's entries in the profile,
 * and calls Register when it pays. DebugReset empties the same list, and both changes go through
 * Change, which ends by raising Changed.
 */
using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>Limits how often a placement pays a VIP on one local day. Payouts are counted in the profile.</summary>
public static class VipRewardLimits
{
    public const string ParametersType = ServerParameterTypes.Ads, VipAdsKey = "vipAds", DefaultLimitKey = "defaultLimit",
        LimitsKey = "limits";

    public const int FallbackDefaultLimit = 2;

    sealed class Shared
    {
        public Action? Changed;
    }

    /// <summary>Raised when a payout was counted. A new day raises <see cref="PrivilegesManager.Changed"/> instead.</summary>
    public static event Action Changed
    {
        add => Game.Shared<Shared>().Changed += value;
        remove => Game.Shared<Shared>().Changed -= value;
    }

    static AbstractUserProfileProvider? Profile => Resolver.Find<IUserProfileController>()?.UserProfile;

    public static int LimitOf(string? placement)
    {
        // Until the document is loaded the limit is 2. With a defaultLimit of 3 and an entry of 5
        // for one placement in limits, that placement gets 5 and others get 3.
        if (Resolver.Find<ServerJsonParametersManager>()?[ParametersType] is not { IsLoaded: true } document) return FallbackDefaultLimit;
        var block = document.Data[VipAdsKey];
        var usual = block.GetInt(DefaultLimitKey, FallbackDefaultLimit);
        return string.IsNullOrEmpty(placement) ? usual : block[LimitsKey].GetInt(placement, usual);
    }

    public static int UsedToday(string placement) =>
        new AdQuery { Location = placement, Day = DateTimeProvider.Now }.Count(Profile?.VipRewardModels ?? []);

    /// <summary>
    /// Cut off at 0, since a limit can be lower than what was already used: 2 - 3 gives 0.
    /// </summary>
    public static int LeftToday(string placement) => Math.Max(0, LimitOf(placement) - UsedToday(placement));

    public static bool CanUse(string placement) => LeftToday(placement) > 0;

    /// <summary>Whether a VIP has reached the limit; always false for other players.</summary>
    public static bool IsLimited(string placement) => VipAd.Active && !CanUse(placement);

    public static void Register(string placement) => Change(profile =>
    {
        var now = DateTimeProvider.Now;
        // The location must be the placement, because UsedToday searches by it.
        profile.AddVipReward(new() { ShowTime = now, CloseTime = now, location = placement, type = AdsType.Rewarded });
    });

    public static void DebugReset() => Change(static profile => profile.VipRewardModels!.Clear());

    static void Change(Action<AbstractUserProfileProvider> change)
    {
        // With no profile or no list, nothing is saved or raised. Otherwise listeners are told
        // last, so that they count the changed list.
        if (Profile is not { VipRewardModels: not null } profile) return;
        change(profile);
        profile.SaveUserProfile();
        Events.Tell(Game.Shared<Shared>().Changed);
    }
}
