using Spindrift.Ads;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>One hour of a sensible player with ads.</summary>
/// <param name="Day">The day, where 0 is that of the installation.</param>
/// <param name="Breaks">The minutes of play at which ad breaks came. Only runs count as play.</param>
public sealed record Launch(int Day, List<double> Breaks)
{
    public const int Minutes = 60, QuietMinutes = 8, MostBreaks = 8;

    public string? Fault =>
        Day == 0 && Breaks.Exists(static minute => minute < QuietMinutes) ? $"A newcomer meets a break in minute {Breaks[0]:0.0}"
        : Breaks.Count > MostBreaks ? $"{Breaks.Count} breaks in one launch"
        : null;

    public static Launch[] PlayTwoDays(int seed)
    {
        var files = new MemoryStorage();
        return [Play(0, seed, files), Play(1, seed, files)];
    }

    static Launch Play(int day, int seed, MemoryStorage files)
    {
        using var career = new Career(Player.WithLobby, seed, files, daysOfAds: day);
        var launch = new Launch(day, []);
        double played = 0;
        Resolver.Need<AdvertisementManager>().InterstitialVideoShown += ad =>
        {
            if (ad.IsFinished) launch.Breaks.Add((played + (LevelManager.Instance?.GameTime ?? 0)) / 60);
        };
        while (played < Minutes * 60 && career.Play() is { } run) played += run.Seconds;
        return launch;
    }
}
