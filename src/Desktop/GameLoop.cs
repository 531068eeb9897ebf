using System.Diagnostics;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Runs a game in an open window, frame by frame, until the game or the window is closed.</summary>
/// <param name="loading">Plays the game while it loads. The game then also runs in the background.</param>
public sealed class GameLoop(DesktopWindow window, Game game, LoadingLoop loading)
{
    const double SteadyFrame = 1 / 60.0;

    /// <summary>Milliseconds between two checks whether the player has returned.</summary>
    const int AwayPause = 50;

    /// <summary>Seconds before a screenshot in which frames are drawn, for effects that depend on earlier frames.</summary>
    const double Approach = 0.5;

    /// <summary>
    /// The least duration, in seconds, of frames that are not drawn before a screenshot, so that loading on other threads keeps up.
    /// </summary>
    const double UnseenFrame = 0.002;

    readonly Absence _absence = new(game);

    /// <summary>Ends the game after this time. The game then also runs while the window is in the background.</summary>
    public double? Seconds { get; init; }

    /// <summary>
    /// Ends the game after the first frame in which this is true. The game then also runs while the window is in the background.
    /// </summary>
    public Func<bool>? Until { get; init; }

    /// <summary>Called in every turn of the loop, even while the game is paused, with whether the player is using the window.</summary>
    public Action<bool>? Beat { get; init; }

    /// <summary>The file for a screenshot of the last frame.</summary>
    public string? Shot { get; init; }

    /// <summary>Whether each frame counts as 1/60 s, however long it took.</summary>
    bool IsSteady => Seconds != null && Shot != null;

    /// <summary>Runs the game to its end. Returns false when the screenshot could not be written.</summary>
    public bool Run()
    {
        double played = 0, last = Now();
        Load();
        for (var wasLoading = true; ;)
        {
            // A game that still loads after the longest wait is played here.
            var isLoading = loading.IsLoading;
            if (isLoading && !wasLoading)
            {
                loading.Begin(() => game);
                Load();
            }
            wasLoading = isLoading;
            window.Poll();
            window.Remember();
            if (window.IsClosing || game.IsQuitting) return true;
            if (game.IsPaused)
            {
                var later = Now();
                game.StandStill(later - last);
                last = later;
            }
            if (IsAway())
            {
                Stand();
                continue;
            }
            var now = Now();
            var passed = IsSteady ? SteadyFrame : now - last;
            last = now;
            played += passed;
            var isLast = played >= Seconds - 1e-6 || Seconds is null && Shot != null || Until?.Invoke() == true;
            var isSeen = !IsSteady || played >= Seconds - Approach;
            game.Advance(passed, isSeen);
            if (isLast) return Shot is null || Photograph.Save(Shot, window.Width, window.Height);
            if (isSeen) Raylib.SwapScreenBuffer();
            Pace(now);
        }

        void Load()
        {
            loading.Finish(() => Until?.Invoke() == true || played + Now() - last >= Seconds);
            game.Enter();
            if (!IsSteady) played += Now() - last;
            last = Now();
        }
    }

    static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    bool IsAway()
    {
        if (Seconds != null || Shot != null || Until != null) return false;
        var isAway = _absence.Look(window.HasFocus, window.IsMinimized, loading.IsLoading);
        Beat?.Invoke(game.HasFocus && !isAway);
        return isAway;
    }

    /// <summary>Waits while the game is paused, and redraws a window that was uncovered or has changed its size.</summary>
    void Stand()
    {
        if (window is { IsStale: true, IsMinimized: false })
        {
            game.Redraw();
            Raylib.SwapScreenBuffer();
        }
        Thread.Sleep(AwayPause);
    }

    /// <summary>Waits for the rest of the frame. If the display sets the pace, the wait only matters when it fails to.</summary>
    void Pace(double begun)
    {
        var frame = IsSteady ? UnseenFrame : window.TargetFrameRate > 0 ? 1.0 / window.TargetFrameRate : 0.9 / window.RefreshRate;
        var left = begun + frame - Now();
        if (left > 0) Raylib.WaitTime(left);
    }
}
