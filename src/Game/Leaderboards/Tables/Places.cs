namespace Spindrift.Leaderboards;

/// <summary>Gold, ice and bronze: how every table marks its first three.</summary>
public static class Places
{
    public static readonly Color FirstPlaceColor = Color.Hex("#FED12A"), SecondPlaceColor = Color.Hex("#A0F0FF"),
        ThirdPlaceColor = Color.Hex("#EE9235");

    public static Color ColorOf(int place) =>
        place switch { 1 => FirstPlaceColor, 2 => SecondPlaceColor, 3 => ThirdPlaceColor, _ => Palette.White };
}
