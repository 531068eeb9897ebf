using System.Globalization;
using System.Numerics;
using Raylib_cs;

namespace Spindrift.Desktop;

/// <summary>The place of a window or display: its upper left corner and its size in the system's units.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>Room for the title bar above a window, without which it could not be moved.</summary>
    public const int TitleBar = 40;

    const int LargestSide = 16384;

    /// <summary>Reads a text made by <see cref="ToString"/>; null for any other.</summary>
    public static WindowPlace? Read(string text)
    {
        var numbers = new int[4];
        var words = text.Split(' ');
        if (words.Length != numbers.Length) return null;
        for (var i = 0; i < numbers.Length; i++)
            if (!int.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]) || Math.Abs((long)numbers[i]) > LargestSide)
                return null;
        return numbers is [var x, var y, > 0 and var width, > 0 and var height] ? new(x, y, width, height) : null;
    }

    /// <summary>
    /// The nearest place at which the window is entirely visible. Null when it lies on none of the displays, for example because one was
    /// unplugged.
    /// </summary>
    public WindowPlace? On(IEnumerable<WindowPlace> displays)
    {
        var place = this;
        var display = displays.MaxBy(place.Shared);
        if (Shared(display) == 0) return null;
        int width = Math.Min(Width, display.Width), height = Math.Min(Height, display.Height - TitleBar);
        return new WindowPlace(
            Math.Clamp(X, display.X, display.X + display.Width - width),
            Math.Clamp(Y, display.Y + TitleBar, display.Y + display.Height - height),
            width, height);
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{X} {Y} {Width} {Height}");

    internal static WindowPlace OfWindow()
    {
        var corner = Raylib.GetWindowPosition();
        return At(corner, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    internal static WindowPlace OfDisplay(int display) =>
        At(Raylib.GetMonitorPosition(display), Raylib.GetMonitorWidth(display), Raylib.GetMonitorHeight(display));

    internal void Apply()
    {
        Raylib.SetWindowSize(Width, Height);
        Raylib.SetWindowPosition(X, Y);
    }

    static WindowPlace At(Vector2 corner, int width, int height) => new((int)corner.X, (int)corner.Y, width, height);

    /// <summary>The area that both places share.</summary>
    long Shared(WindowPlace other)
    {
        var width = Math.Min(X + Width, other.X + other.Width) - Math.Max(X, other.X);
        var height = Math.Min(Y + Height, other.Y + other.Height) - Math.Max(Y, other.Y);
        return width > 0 && height > 0 ? (long)width * height : 0;
    }
}
