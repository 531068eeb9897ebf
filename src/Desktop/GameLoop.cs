using System.Diagnostics;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>Runs a game in an open window, frame by frame, until either of them ends.</summary>
public sealed class GameLoop(DesktopWindow window, Game game)
{
    const double SteadyFrame = 1 / 60.0;

    /// <summary>Milliseconds between two looks whether the player is back.</summary>
    const int AwayPause = 50;

    /// <summary>As many looks after which the sound card is given back, too: not each time the player only glances elsewhere.</summary>
    const int ShortAbsence = 100;

    /// <summary>Seconds before a photograph that are drawn too, for whatever builds on the frames before.</summary>
    const double Approach = 0.5;

    /// <summary>The frames before that pass no quicker than this, for what loads beside the game.</summary>
    const double UnseenFrame = 0.002;

    /// <summary>Between two frames of loading that are not drawn: time for the workers.</summary>
    const double LoadingPause = 0.0003;

    /// <summary>Those since the player left.</summary>
    int _looks;

    /// <summary>Ends the game after so many seconds; such a run goes on while the window is not in use.</summary>
    public double? Seconds { get; init; }

    /// <summary>Ends the game after the first frame in which this is so; it too goes on while the window is not in use.</summary>
    public Func<bool>? Until { get; init; }

    /// <summary>
    /// While this is so, frames follow each other as fast as the work allows, only enough of them are drawn, and they go on behind other
    /// windows.
    /// </summary>
    public Func<bool> IsLoading { get; init; } = static () => false;

    /// <summary>Hears at every turn whether the player looks at the window, also while no frames are played.</summary>
    public Action<bool>? Beat { get; init; }

    /// <summary>Photographs the last frame.</summary>
    public string? Shot { get; init; }

    /// <summary>Every frame counts as 1/60 s, however long it took.</summary>
    bool IsSteady => Seconds != null && Shot != null;

    /// <summary>False when the photograph could not be written.</summary>
    public bool Run()
    {
        double played = 0, last = Now(), shown = double.NegativeInfinity;
        while (true)
        {
            window.Poll();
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
            if (_looks >= ShortAbsence) game.Devices.Speakers.Rest(false);
            _looks = 0;
            var now = Now();
            var passed = IsSteady ? SteadyFrame : now - last;
            last = now;
            played += passed;
            var isLast = played >= Seconds - 1e-6 || Seconds is null && Shot != null || Until?.Invoke() == true;
            var hurries = !IsSteady && !isLast && IsLoading();
            var isSeen = hurries ? now - shown >= SteadyFrame : !IsSteady || played >= Seconds - Approach;
            game.Advance(passed, isSeen);
            if (isLast) return Shot is null || Photograph.Save(Shot, window.Width, window.Height);
            if (isSeen)
            {
                Raylib.SwapScreenBuffer();
                shown = Now();
            }
            if (hurries) Raylib.WaitTime(LoadingPause);
            else Pace(now);
        }
    }

    static double Now() => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    bool IsAway()
    {
        if (Seconds != null || Shot != null || Until != null) return false;
        game.SetFocus(window.HasFocus);
        game.SetPaused(!IsLoading() && (window.IsMinimized || !window.HasFocus && !window.RunsInBackground));
        Beat?.Invoke(game is { HasFocus: true, IsPaused: false });
        return game.IsPaused;
    }

    /// <summary>Costs next to nothing, and still shows the game in a window that was uncovered or has another size.</summary>
    void Stand()
    {
        if (window is { IsStale: true, IsMinimized: false })
        {
            game.Redraw();
            Raylib.SwapScreenBuffer();
        }
        if (++_looks == ShortAbsence) game.Devices.Speakers.Rest(true);
        Thread.Sleep(AwayPause);
    }

    /// <summary>Holds the wanted frame rate. Where the display sets the pace this waits only if it does not.</summary>
    void Pace(double begun)
    {
        var frame = IsSteady ? UnseenFrame : window.TargetFrameRate > 0 ? 1.0 / window.TargetFrameRate : 0.9 / window.RefreshRate;
        var left = begun + frame - Now();
        if (left > 0) Raylib.WaitTime(left);
    }
}
