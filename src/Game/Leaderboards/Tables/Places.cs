namespace Spindrift.Leaderboards;

/// <summary>The colours that mark the first three places in every table: gold, ice and bronze.</summary>
public static class Places
{
    public static readonly Color FirstPlaceColor = Color.Hex("#FED12A"), SecondPlaceColor = Color.Hex("#A0F0FF"),
        ThirdPlaceColor = Color.Hex("#EE9235");

    public static Color ColorOf(int place) =>
        place switch { 1 => FirstPlaceColor, 2 => SecondPlaceColor, 3 => ThirdPlaceColor, _ => Palette.White };
}
