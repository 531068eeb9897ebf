/*
 * Gives colours as hex strings with a leading hash, either fixed or built from a Color.
 */
namespace Spindrift.Dormant;

public static class LogColor
{
    public const string Red = "#FF0000", Black = "#000000", Blue = "#0000FF", Green = "#00FF00", Cyan = "#00FFFF", Gray = "#808080",
        Magenta = "#FF00FF", White = "#FFFFFF", Yellow = "#FFEB04";

    public static string PlinthColorToHex(Color color) => "#" + color.ToHex();
}
