/*
 * Fixes the text names of the ad events and their argument keys as constants, so that the sender
 * and a listener can agree on them. Interstitial, Rewarded, Banner and Impression each pair event
 * names with an Args class, and the two full-screen types take their keys from one base.
 */
namespace Spindrift.Ads;

/// <summary>Names and arguments of the game events about ads. Every argument is text.</summary>
public static class AdvertisementEvents
{
    public static class Interstitial
    {
        public const string TryShow = "Ads.Interstitial.TryShow", Opened = "Ads.Interstitial.Opened", Closed = "Ads.Interstitial.Closed",
            Paid = "Ads.Interstitial.Paid", Shown = "Ads.Interstitial.Shown";

        /// <summary>
        /// Constants are inherited, so Interstitial.Args.Result is the same key as ShowArgs.Result.
        /// </summary>
        public sealed class Args : ShowArgs;
    }

    public static class Rewarded
    {
        public const string TryShow = "Ads.Rewarded.TryShow", Opened = "Ads.Rewarded.Opened", Closed = "Ads.Rewarded.Closed",
            Paid = "Ads.Rewarded.Paid", Shown = "Ads.Rewarded.Shown";

        public sealed class Args : ShowArgs;
    }

    public static class Banner
    {
        public const string Loaded = "Ads.Banner.Loaded", Shown = "Ads.Banner.Shown";

        /// <summary>
        /// A static class cannot derive from ShowArgs, so Location is declared again as an alias of
        /// the same constant and follows any change to it.
        /// </summary>
        public static class Args
        {
            public const string Location = ShowArgs.Location;
        }
    }

    /// <summary>Reports an impression. The provider sends it itself.</summary>
    public static class Impression
    {
        public const string Success = "Ads.Impression.Success";

        public static class Args
        {
            public const string Provider = "provider", Network = "network", Unit = "unit", Location = ShowArgs.Location, Format = "format",
                Currency = "currency", Value = "value";
        }
    }

    /// <summary>Arguments shared by the events of interstitials and rewarded ads.</summary>
    public abstract class ShowArgs
    {
        public const string Location = "location", AdNetwork = "ad_network", Result = "result", Code = "code", Description = "description";
    }
}
