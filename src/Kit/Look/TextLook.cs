using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Sets how the plain colours and numbered pictures inside texts are shown.</summary>
public static class TextLook
{
    static readonly (int Number, string Icon)[] s_pictures =
        [(0, Icons.Cash), (1, Icons.Gem), (2, Icons.TabCards), (3, Icons.Key), (6, Icons.Coin), (8, Icons.Next)];

    /// <summary>Call this once, before the first text is shown.</summary>
    public static void Apply()
    {
        var settings = TextSettings.Current;
        foreach (var (written, shown) in Palette.InTexts) settings.Colors[written] = shown;
        foreach (var (number, icon) in s_pictures)
            if (Sheet.Current.Find(icon) is { } picture) settings.NumberedPictures[number] = picture;
    }
}
