namespace Spindrift.Offers;

/// <summary>What the player has had to do with an offer. It travels with their progress.</summary>
public sealed class SpecialOfferUserData(SpecialOfferModel offerModel)
{
    public const string LAST_OPENED_TIMESTAMP_KEY = "LastOpened";

    readonly string _lastOpenedKey = offerModel.name + LAST_OPENED_TIMESTAMP_KEY;

    /// <summary>In UTC; the Unix epoch for one that was never opened.</summary>
    public DateTime LastOpenedTime => TimeUtils.UnixTimeStamp2DateTime(PersistentPrefsManager.Instance?.GetInt(_lastOpenedKey, 0) ?? 0);

    public void SetLastOpenTime() => PersistentPrefsManager.Instance?.SetInt(_lastOpenedKey, TimeUtils.GetUnixTimeStamp());
}
