using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>An advertiser in the stand-in's ads: an icon, and the text keys of its name and slogan.</summary>
sealed record Tradesman(string Icon, string Name, string Text)
{
    internal static readonly Tradesman[] All =
    [
        new(Icons.RayCard, "house_ad_lamps", "house_ad_lamps_text"),
        new(Icons.SawCard, "house_ad_rings", "house_ad_rings_text"),
        new(Icons.Stopwatch, "house_ad_clocks", "house_ad_clocks_text"),
    ];

    internal static Tradesman Of(int turn) => All[turn % All.Length];
}
