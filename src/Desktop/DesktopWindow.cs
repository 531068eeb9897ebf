using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Spindrift.Engine;
using Image = Raylib_cs.Image;

namespace Spindrift.Desktop;

/// <summary>The game's window on a desktop. Until it is shown its size is that of the canvas.</summary>
public sealed class DesktopWindow : IWindow, IDisposable
{
    const int SmallestSide = 64, LargestSide = 8192;

    /// <summary>
    /// The smallest size, in pixels, at which text remains legible: the smallest texts are 24 canvas units high and need 8 pixels.
    /// </summary>
    const int LeastWidth = (int)Engine.Screen.CanvasWidth * 8 / 24, LeastHeight = (int)Engine.Screen.CanvasHeight * 8 / 24;

    /// <summary>Milliseconds between two checks of the window's position.</summary>
    const int LookEvery = 1000;

    /// <summary>Milliseconds after the window's return in which a click only counts as bringing it back.</summary>
    const int ReturnLasts = 100;

    const string PlaceKey = "window_place", FillingKey = "window_filling";

    /// <summary>The largest height of a new window as a share of the display's height.</summary>
    const float MostOfDisplay = 0.88f;

    /// <summary>
    /// The beginnings of messages after which no window can open. The numbers stand for missing OpenGL, a version that is too old, and an
    /// unavailable pixel format.
    /// </summary>
    static readonly string[] s_fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static string s_title = "";

    SystemWindow _system = new();
    WindowPlace _place;
    long _lookedAt, _returnedAt = -ReturnLasts;
    bool _isAwake, _isRemembered, _fits;
    volatile bool _isShown;
    WindowPlace? _placeBefore;
    Filling _fillingBefore;
    PointerShape _pointer;

    /// <summary>The area that the window fills beyond its normal size.</summary>
    enum Filling
    {
        Nothing,
        Desktop,
        Display,
    }

    public int Width { get; private set; } = (int)Engine.Screen.CanvasWidth;

    public int Height { get; private set; } = (int)Engine.Screen.CanvasHeight;

    public float DotsPerInch { get; private set; } = 96;

    /// <summary>True only after the measures are right, also for the thread on which the game loads.</summary>
    public bool IsShown => _isShown;

    public Rect SafeArea => new(0, 0, Width, Height);

    public int TargetFrameRate { get; set; } = -1;

    public bool StaysAwake { get; set; }

    public bool RunsInBackground { get; set; } = true;

    public bool HasFullScreen => true;

    public bool IsFullScreen
    {
        get => _system.IsFullScreen;
        set => _system.IsFullScreen = value;
    }

    public PointerShape Pointer { get; set; }

    public bool IsClosing { get; private set; }

    public bool IsMinimized { get; private set; }

    public bool HasFocus { get; private set; } = true;

    /// <summary>The display's frame rate; 60 when it is unknown.</summary>
    public int RefreshRate { get; private set; } = 60;

    /// <summary>Whether the last frame no longer matches the window, for example after a change of its size.</summary>
    internal bool IsStale { get; private set; }

    /// <summary>Whether the player has only just returned from another window.</summary>
    internal bool IsReturning => HasFocus && Environment.TickCount64 - _returnedAt < ReturnLasts;

    /// <summary>Whether the left button was pressed since the last frame, even if it has been released again.</summary>
    internal bool WasClicked => _system.WasClicked && HasFocus && Raylib.IsCursorOnScreen();

    /// <summary>Pixels per unit of the system, which may use larger units for the mouse and the window's position.</summary>
    internal float PixelsPerUnit => Width / (float)Math.Max(1, Raylib.GetScreenWidth());

    public void PutOnClipboard(string text) => Raylib.SetClipboardText(text);

    /// <summary>Shows a text behind the game's name in the title bar; null removes it.</summary>
    public void ShowInTitle(string? news) => Raylib.SetWindowTitle(news is null ? s_title : $"{s_title}: {news}");

    public void Close() => IsClosing = true;

    /// <summary>
    /// Opens the window, which stays hidden. Without a size it will have the shape of the canvas and fit the display. If no window can be
    /// opened the program ends with status 1, because the library cannot continue.
    /// </summary>
    public unsafe void Open(string title, int width = 0, int height = 0)
    {
        s_title = title;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Complaint);
        Raylib.SetConfigFlags(ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        _fits = width <= 0 || height <= 0;
        Raylib.InitWindow(_fits ? 540 : Clamp(width), _fits ? 960 : Clamp(height), title);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetExitKey(KeyboardKey.Null);
        _system = SystemWindow.Find();
        Measure();
        if (!_fits && PixelsPerUnit > 1)
            Raylib.SetWindowSize((int)(Clamp(width) / PixelsPerUnit), (int)(Clamp(height) / PixelsPerUnit));
    }

    /// <summary>
    /// Reads where the player left the window, and keeps that up to date from now on. Call it on the game's thread, before the window is
    /// shown. Does not matter to a window that is opened with a size.
    /// </summary>
    public void Recall()
    {
        _isRemembered = true;
        _placeBefore = WindowPlace.Read(Preferences.GetText(PlaceKey));
        _fillingBefore = (Filling)Preferences.GetInt(FillingKey);
    }

    /// <summary>Shows the open window to the player.</summary>
    /// <param name="ground">Fills the window until the first picture is there, where the system can do that.</param>
    public void Show(Engine.Color ground)
    {
        _isRemembered &= _fits;
        if (_fits) Fit();
        // A window that grew only now would first flash in its normal size. A Mac can only make visible ones fill the display.
        var growsFirst = !OperatingSystem.IsMacOS();
        if (growsFirst) Grow();
        _system.SetGround(ground);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        if (!growsFirst) Grow();
        if (_fits) SettleSize();
        _system.SetGround(null);
        Measure();
        LookAtDisplay();
        _isShown = true;
    }

    /// <summary>
    /// Sets the icon for the title bar and the task bar. Does nothing on a Mac, which uses the program's icon, or when the file is missing.
    /// </summary>
    public static unsafe void ShowIcon(string file)
    {
        if (OperatingSystem.IsMacOS() || !File.Exists(file)) return;
        ReadOnlySpan<int> sizes = [16, 24, 32, 48, 64, 128];
        var icons = stackalloc Image[sizes.Length];
        var whole = Raylib.LoadImage(file);
        for (var i = 0; i < sizes.Length; i++)
        {
            icons[i] = Raylib.ImageCopy(whole);
            Raylib.ImageResize(icons + i, sizes[i], sizes[i]);
        }
        Raylib.SetWindowIcons(icons, sizes.Length);
        for (var i = 0; i < sizes.Length; i++) Raylib.UnloadImage(icons[i]);
        Raylib.UnloadImage(whole);
    }

    /// <summary>Updates the state of the window and its input devices. Called once per frame. Does not touch the game.</summary>
    internal void Poll()
    {
        Raylib.PollInputEvents();
        _system.Poll();
        if (Raylib.WindowShouldClose()) IsClosing = true;      // another thread may set it at any time
        var (before, hadFocus) = ((IsMinimized, HasFocus, Width, Height), HasFocus);
        (IsMinimized, HasFocus) = (Raylib.IsWindowMinimized(), Raylib.IsWindowFocused());
        Measure();
        IsStale = _system.WasUncovered || before != (IsMinimized, HasFocus, Width, Height);
        if (HasFocus && !hadFocus) _returnedAt = Environment.TickCount64;
        if (_isAwake != (StaysAwake && HasFocus && !IsMinimized)) _system.KeepAwake(_isAwake = !_isAwake);
        if (_pointer != Pointer) _system.Show(_pointer = Pointer);
    }

    /// <summary>Stores the window's position, if it has changed, from time to time and when it closes.</summary>
    internal void Remember()
    {
        if (IsMinimized || !IsClosing && Environment.TickCount64 - _lookedAt < LookEvery) return;
        _lookedAt = Environment.TickCount64;
        var filling = IsFullScreen ? Filling.Display : Raylib.IsWindowMaximized() ? Filling.Desktop : Filling.Nothing;
        if (_isRemembered && Preferences.GetInt(FillingKey) != (int)filling) Preferences.Set(FillingKey, (int)filling);
        var place = WindowPlace.OfWindow();
        if (place == _place) return;
        _place = place;
        if (_isRemembered && filling == Filling.Nothing) Preferences.Set(PlaceKey, place.ToString());
        LookAtDisplay();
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

    /// <summary>Puts the window back to its stored position, or makes it as large as the display allows.</summary>
    void Fit()
    {
        var display = WindowPlace.OfDisplay(Raylib.GetCurrentMonitor());
        if (display is not { Width: > 0, Height: > 0 }) return;
        var most = Math.Min(display.Height * MostOfDisplay / Engine.Screen.CanvasHeight, display.Width / Engine.Screen.CanvasWidth);
        int width = Clamp((int)(Engine.Screen.CanvasWidth * most)), height = Clamp((int)(Engine.Screen.CanvasHeight * most));
        var unit = Raylib.GetWindowScaleDPI().X / PixelsPerUnit;
        Raylib.SetWindowMinSize(Math.Min(width, (int)(LeastWidth * unit)), Math.Min(height, (int)(LeastHeight * unit)));
        var displays = Enumerable.Range(0, Raylib.GetMonitorCount()).Select(WindowPlace.OfDisplay);
        var place = _placeBefore?.On(displays)
            ?? new(display.X + (display.Width - width) / 2, display.Y + (display.Height - height) / 2, width, height);
        place.Apply();
    }

    /// <summary>Lets the window fill as much as the player left it filling.</summary>
    void Grow()
    {
        if (!_isRemembered) return;
        if (_fillingBefore == Filling.Display) IsFullScreen = true;
        if (_fillingBefore == Filling.Desktop) Raylib.MaximizeWindow();
    }

    /// <summary>Shows an empty picture, because some drivers only then hear of a new size. The next one would be cut off.</summary>
    static void SettleSize()
    {
        Raylib.PollInputEvents();
        Rlgl.ClearScreenBuffers();
        Raylib.SwapScreenBuffer();
    }

    void LookAtDisplay()
    {
        var display = Raylib.GetCurrentMonitor();
        if (Raylib.GetMonitorRefreshRate(display) is > 0 and var rate) RefreshRate = rate;
        if (Raylib.GetMonitorPhysicalWidth(display) is > 0 and var millimetres)
            DotsPerInch = Raylib.GetMonitorWidth(display) * PixelsPerUnit * 25.4f / millimetres;
    }

    /// <summary>
    /// Receives the library's messages. After a failure to open the window the library would go on and crash, so the program ends here.
    /// </summary>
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
