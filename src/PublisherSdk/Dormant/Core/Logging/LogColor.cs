namespace Spindrift.Dormant;

public static class LogColor
{
    public const string Red = "#FF0000", Black = "#000000", Blue = "#0000FF", Green = "#00FF00", Cyan = "#00FFFF", Gray = "#808080",
        Magenta = "#FF00FF", White = "#FFFFFF", Yellow = "#FFEB04";

    public static string PlinthColorToHex(Color color) => $"#{Level(color.R):X2}{Level(color.G):X2}{Level(color.B):X2}";

    static int Level(float part) => (int)MathF.Round(255 * Math.Clamp(part, 0, 1));
}
