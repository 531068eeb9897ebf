namespace Spindrift.Engine;

/// <summary>The window or screen that the game is shown in.</summary>
public interface IWindow
{
    int Width { get; }

    int Height { get; }

    float DotsPerInch { get; }

    /// <summary>The part that nothing covers, in pixels from the lower left corner.</summary>
    Rect SafeArea { get; }

    int TargetFrameRate { get; set; }

    /// <summary>Pictures that the display shows in a second.</summary>
    int RefreshRate => 60;

    /// <summary>Keeps the display from going dark.</summary>
    bool StaysAwake { get; set; }

    /// <summary>Off: the game stands still while the player is busy elsewhere.</summary>
    bool RunsInBackground { get; set; }

    /// <summary>Whether the window can fill its display and come back.</summary>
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
