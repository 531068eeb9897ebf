using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Colours pictures that are drawn without colour.</summary>
public static class IconTint
{
    sealed class Shared
    {
        public readonly Dictionary<string, Color> Colors = [];
    }

    /// <summary>Colours by the sprite's name. All other sprites stay as they are drawn.</summary>
    public static Dictionary<string, Color> Colors => Game.Shared<Shared>().Colors;

    /// <summary>Colours the image and keeps its alpha.</summary>
    public static void Apply(Image? image, Sprite? sprite)
    {
        if (image.Live() is not { } shown) return;
        shown.Sprite = sprite;
        shown.Color = Colors.GetValueOrDefault(sprite?.Name ?? "", Color.White) with { A = shown.Color.A };
    }
}
