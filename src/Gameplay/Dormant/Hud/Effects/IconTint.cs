using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Shows pictures that are drawn without colour in the colour that belongs to them.</summary>
public static class IconTint
{
    sealed class Shared
    {
        public readonly Dictionary<string, Color> Colors = [];
    }

    /// <summary>By the sprite's name. All others stay as they are drawn.</summary>
    public static Dictionary<string, Color> Colors => Game.Shared<Shared>().Colors;

    /// <summary>The image keeps its own alpha.</summary>
    public static void Apply(Image? image, Sprite? sprite)
    {
        if (image.Live() is not { } shown) return;
        shown.Sprite = sprite;
        shown.Color = Colors.GetValueOrDefault(sprite?.Name ?? "", Color.White) with { A = shown.Color.A };
    }
}
