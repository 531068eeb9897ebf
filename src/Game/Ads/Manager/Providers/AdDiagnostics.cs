/*
 * Records ad activity in Crashlytics both as custom keys, which hold the latest values, and as log
 * lines, which keep the sequence. OrbiskAdsProvider calls it as network events arrive, before its
 * own listeners hear of them. The class keeps no state: the caller stores the banner network that
 * Banner returns and hands it back at the next load.
 */
using System.Globalization;
using Spindrift.PublisherSdk;

namespace Spindrift.Ads;

/// <summary>Adds the present ad and the memory in use to crash reports.</summary>
static class AdDiagnostics
{
    /// <summary>
    /// The value -1 cannot be confused with a measured size of zero.
    /// </summary>
    const int Megabyte = 1 << 20, NotMeasured = -1;

    internal static void FullScreen(AdNews news)
    {
        // Anything but Rewarded is named an interstitial, and anything but Displayed is named
        // hidden, so the caller must filter out banners and other happenings first.
        var format = news.Format == AdFormat.Rewarded ? "rewarded" : "interstitial";
        var state = news.What == AdHappening.Displayed ? "shown" : "hidden";
        var (network, dsp, creative) = (NetworkOf(news.Info), news.Info?.DspName ?? "", news.Info?.CreativeIdentifier ?? "");
        Write($"Fullscreen {format} {state}: {network} (dsp: {dsp}, creative: {creative})",
            ("fullscreen_state", state), ("fullscreen_format", format), ("fullscreen_network", network), ("fullscreen_dsp", dsp),
            ("fullscreen_creative", creative));
        if (news.What == AdHappening.Displayed) Memory($"{format} shown");
    }

    /// <summary>Notes a loaded banner and returns its network, to be passed as the previous one next time.</summary>
    internal static string Banner(AdInfo? info, string previous)
    {
        var (network, creative) = (NetworkOf(info), info?.CreativeIdentifier ?? "");
        Write($"Banner loaded: {network} (prev: {previous}, creative: {creative})",
            ("banner_network_prev", previous), ("banner_network", network), ("banner_creative", creative));
        return network;
    }

    static void Memory(string reason)
    {
        // Whole megabytes, rounded down. The heap is read without forcing a collection, so it can
        // include garbage.
        var (reserved, heap) = (GC.GetGCMemoryInfo().TotalCommittedBytes / Megabyte, GC.GetTotalMemory(false) / Megabyte);
        Write($"Memory ({reason}): footprint {NotMeasured} MB, virtual {NotMeasured} MB, available {NotMeasured} MB, "
            + $"plinth reserved {reserved} MB, sceneborne heap {heap} MB, warnings 0",
            ("mem_footprint_mb", NotMeasured), ("mem_virtual_mb", NotMeasured), ("mem_available_mb", NotMeasured),
            ("mem_plinth_reserved_mb", reserved), ("mem_sceneborne_heap_mb", heap), ("mem_warnings", 0));
    }

    static string NetworkOf(AdInfo? info) => string.IsNullOrEmpty(info?.NetworkName) ? "unknown" : info.NetworkName;

    static void Write(string line, params ReadOnlySpan<(string Key, object Value)> keys)
    {
        // The invariant culture keeps numbers in the same form whatever the device's language.
        foreach (var (key, value) in keys) Crashlytics.SetCustomKey(key, Convert.ToString(value, CultureInfo.InvariantCulture)!);
        Crashlytics.Log(line);
    }
}
