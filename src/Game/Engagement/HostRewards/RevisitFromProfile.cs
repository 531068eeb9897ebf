using Spindrift.Shop;

namespace Spindrift.Engagement;

/// <summary>A reward for returning to the game through its page on the host platform.</summary>
public sealed class RevisitFromProfile(IPrefs prefs) : HostReward(prefs, TutorialKey)
{
    public const string RewardProduct = "tiktok_profile_revisit", TutorialKey = "tt_rp_tut", LastClaimKey = "tt_rp_last_claim";

    public bool IsRewardAvailable => false;

    /// <summary>The time of the last claim in local time; null if there was none.</summary>
    public DateTime? LastClaimTime =>
        long.TryParse(Prefs.GetString(LastClaimKey), StringTools.culture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? DateTimeProvider.ToLocal(new DateTime(ticks, DateTimeKind.Utc))
            : null;

    public bool IsClaimedToday => LastClaimTime?.Date >= DateTimeProvider.Now.Date;

    internal override bool IsDue => IsRewardAvailable;

    public void SaveClaimTime() => Prefs.SetString(LastClaimKey, DateTimeProvider.UtcNow.Ticks.ToString(StringTools.culture));

    public void StartMission(Action<bool>? onResult) => onResult?.Invoke(false);

    public ProductModel? GetProduct() => Products.Named(RewardProduct);

    public IEnumerator Grant() => NothingToGrant();
}
