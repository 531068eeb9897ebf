namespace Spindrift.Engine;

/// <summary>The window or screen that the game is shown in.</summary>
public interface IWindow
{
    int Width { get; }

    int Height { get; }

    float DotsPerInch { get; }

    /// <summary>Whether the window is there. A game can begin before that. Until then all its measures are assumptions.</summary>
    bool IsShown => true;

    /// <summary>The part of the window that no notch or system bar covers, in pixels from the lower left corner.</summary>
    Rect SafeArea { get; }

    int TargetFrameRate { get; set; }

    /// <summary>Pictures that the display shows per second.</summary>
    int RefreshRate => 60;

    /// <summary>Whether the display is kept from going dark.</summary>
    bool StaysAwake { get; set; }

    /// <summary>Whether the game goes on while its window is not in front.</summary>
    bool RunsInBackground { get; set; }

    /// <summary>Whether the window can switch to full screen and back.</summary>
    bool HasFullScreen { get; }

    bool IsFullScreen { get; set; }

    /// <summary>How the mouse pointer looks over the window.</summary>
    PointerShape Pointer { get; set; }

    void PutOnClipboard(string text);

    /// <summary>Ends the program after this frame.</summary>
    void Close();
}

public enum PointerShape
{
    Arrow,
    Hand,
    Text,
}

public sealed class QuietWindow : IWindow
{
    public int Width { get; set; } = 1080;

    public int Height { get; set; } = 1920;

    public float DotsPerInch { get; set; } = 420;

    public bool IsShown { get; set; } = true;

    public Rect SafeArea => new(0, 0, Width, Height);

    public int TargetFrameRate { get; set; } = -1;

    public bool StaysAwake { get; set; }

    public bool RunsInBackground { get; set; } = true;

    public bool HasFullScreen { get; set; }

    public bool IsFullScreen { get; set; }

    public PointerShape Pointer { get; set; }

    public bool IsClosed { get; private set; }

    public string Clipboard { get; private set; } = "";

    public void PutOnClipboard(string text) => Clipboard = text;

    public void Close() => IsClosed = true;
}
