using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>The window on a desktop. It has no size of its own until it is opened.</summary>
public sealed class DesktopWindow : IWindow, IDisposable
{
    const int SmallestSide = 64, LargestSide = 8192;

    /// <summary>The share of the display's height that a new window takes at most.</summary>
    const float MostOfDisplay = 0.88f;

    /// <summary>
    /// Complaints after which there is no window begin so. The numbers mean no OpenGL, none so new, and none with such pixels.
    /// </summary>
    static readonly string[] s_fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static string s_title = "";

    public int Width { get; private set; } = (int)Engine.Screen.CanvasWidth;

    public int Height { get; private set; } = (int)Engine.Screen.CanvasHeight;

    public float DotsPerInch { get; private set; } = 96;

    public Rect SafeArea => new(0, 0, Width, Height);

    public int TargetFrameRate { get; set; } = -1;

    public bool StaysAwake { get; set; }

    public bool RunsInBackground { get; set; } = true;

    public bool HasFullScreen => true;

    public bool IsFullScreen { get; set; }

    public PointerShape Pointer { get; set; }

    public bool IsClosing { get; private set; }

    public bool IsMinimized { get; private set; }

    public bool HasFocus { get; private set; } = true;

    /// <summary>Frames a second that the display shows, as far as it says.</summary>
    public int RefreshRate { get; private set; } = 60;

    public void PutOnClipboard(string text) => Raylib.SetClipboardText(text);

    /// <summary>Behind the game's name; null takes it out again.</summary>
    public void ShowInTitle(string? news) => Raylib.SetWindowTitle(news is null ? s_title : $"{s_title}: {news}");

    public void Close() => IsClosing = true;

    /// <summary>
    /// Shows the window. Without a size it gets the canvas's shape and fits the display. Where no window can be had the
    /// program ends with status 1: the library below cannot go on from there.
    /// </summary>
    public unsafe void Open(string title, int width = 0, int height = 0)
    {
        s_title = title;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Complaint);
        Raylib.SetConfigFlags(ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        var fits = width <= 0 || height <= 0;
        Raylib.InitWindow(fits ? 540 : Clamp(width), fits ? 960 : Clamp(height), title);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetExitKey(KeyboardKey.Null);
        var display = Raylib.GetCurrentMonitor();
        if (fits) FitTo(display);
        if (Raylib.GetMonitorRefreshRate(display) is > 0 and var rate) RefreshRate = rate;
        if (Raylib.GetMonitorPhysicalWidth(display) is > 0 and var millimetres)
            DotsPerInch = Raylib.GetMonitorWidth(display) * 25.4f / millimetres;
        Measure();
    }

    /// <summary>Reads what happened to the window and its devices since the last frame.</summary>
    internal void Poll()
    {
        Raylib.PollInputEvents();
        IsClosing |= Raylib.WindowShouldClose();
        IsMinimized = Raylib.IsWindowMinimized();
        HasFocus = Raylib.IsWindowFocused();
        Measure();
    }

    public void Dispose()
    {
        if (Raylib.IsWindowReady()) Raylib.CloseWindow();
    }

    static int Clamp(int side) => Math.Clamp(side, SmallestSide, LargestSide);

    void Measure()
    {
        if (IsMinimized) return;
        Width = Math.Max(1, Raylib.GetRenderWidth());
        Height = Math.Max(1, Raylib.GetRenderHeight());
    }

    static void FitTo(int display)
    {
        int room = Raylib.GetMonitorHeight(display), across = Raylib.GetMonitorWidth(display);
        if (room <= 0 || across <= 0) return;
        var scale = Math.Min(1, Math.Min(room * MostOfDisplay / Engine.Screen.CanvasHeight, across / Engine.Screen.CanvasWidth));
        int width = Clamp((int)(Engine.Screen.CanvasWidth * scale)), height = Clamp((int)(Engine.Screen.CanvasHeight * scale));
        Raylib.SetWindowSize(width, height);
        var corner = Raylib.GetMonitorPosition(display);
        Raylib.SetWindowPosition((int)corner.X + (across - width) / 2, (int)corner.Y + (room - height) / 2);
    }

    /// <summary>A library that fails to open its window goes on and crashes, so the program has to end inside this call.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Complaint(int level, sbyte* text, sbyte* values)
    {
        var line = Logging.GetLogMessage((nint)text, (nint)values);
        if (!s_fatal.Any(start => line.StartsWith(start, StringComparison.Ordinal))) return;
        Notice.Tell(OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))
            ? $"{s_title} needs a display, and none is there (DISPLAY is not set)."
            : $"{s_title} could not open a window: the display cannot be reached or has no OpenGL 3.3.");
        Environment.Exit(1);
    }
}
