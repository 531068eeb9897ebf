/*
 * Profile records store these numbers, so existing ones must not change.
 */
namespace Spindrift.Framework;

public enum AdsType
{
    Interstitial = 0,
    Banner = 1,
    Rewarded = 2,
}
