namespace Spindrift.Modes;

/// <summary>A bright row above a table for something that waits, with a button at its end.</summary>
sealed class DailyBanner
{
    internal const float Pitch = 122;

    readonly Label _text = Fonts.Body(34, Palette.Ink).Tells().Shrinks(22);

    internal DailyBanner(string icon, string buttonKey, string buttonName, Action pressed)
    {
        (Button, _text.Anchor) = (new PushButton { TextSize = 38, Clicked = pressed }, TextAnchor.Middle);
        Object = new PlateFace { Radius = 28, Lip = 6, Outline = 4 }.At(40, 10, 1000, 106,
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
