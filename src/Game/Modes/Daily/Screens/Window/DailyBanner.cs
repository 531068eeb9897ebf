namespace Spindrift.Modes;

/// <summary>A row above a table for something that waits, with a button at its end.</summary>
sealed class DailyBanner
{
    internal const float Pitch = 122;

    readonly Label _text;

    /// <param name="isQuiet">Whether it only offers something, and must not compete with the main button.</param>
    internal DailyBanner(string icon, string buttonKey, string buttonName, Action pressed, bool isQuiet = false)
    {
        _text = Fonts.Body(34, isQuiet ? Palette.Lamp : Palette.Ink).Tells().Shrinks(24);
        _text.Anchor = TextAnchor.Middle;
        Button = new PushButton { TextSize = 38, Clicked = pressed, Tones = isQuiet ? Tones.Neutral : Tones.Primary };
        Component face = isQuiet ? new WellFace { Radius = 28 } : new PlateFace { Radius = 28, Lip = 6, Outline = 4 };
        Object = face.At(40, 10, 1000, 106,
            new Icon(icon).At(20, 12, 76, 76), _text.At(114, 6, 600, 88), Button.At(730, 10, 254, 80).Named(buttonName).Key(buttonKey));
    }

    internal SceneObject Object { get; }

    internal PushButton Button { get; }

    /// <summary>Shows a text, or hides the banner if it is null. Returns the height used.</summary>
    internal float Show(string? text)
    {
        (Object.ActiveSelf, _text.Text) = (text != null, text ?? "");
        return text is null ? 0 : Pitch;
    }
}
