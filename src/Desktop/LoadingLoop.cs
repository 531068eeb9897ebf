using System.Diagnostics;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>
/// Plays a game on another thread while it loads. Meanwhile the main thread, to which the window and the graphics card belong, opens the
/// window, draws the loading screen, and prepares pictures and shaders for the scene that follows.
/// </summary>
/// <param name="isLoading">Whether the game is loading. Called on the thread that plays it.</param>
public sealed class LoadingLoop(DesktopWindow window, DesktopGraphics graphics, Func<bool> isLoading)
{
    /// <summary>
    /// Seconds after which the main thread plays on by itself. A game that loads longer waits for something outside, and the player may
    /// want to use the window.
    /// </summary>
    const double Patience = 3;

    /// <summary>Seconds between two pictures, and between two frames, to leave time for other threads.</summary>
    const double PictureEvery = 1 / 60.0, Pause = 0.0003;

    readonly Painter _picture = new();
    Task _playing = Task.CompletedTask;
    volatile bool _isFilled, _isOver;
    int _width, _height;

    internal bool IsLoading => isLoading();

    /// <summary>Calls a function that begins a game, and plays that game, both on one new thread.</summary>
    public void Begin(Func<Game> begin)
    {
        _isFilled = _isOver = false;
        _playing = Task.Factory.StartNew(() => Play(begin()), default, TaskCreationOptions.LongRunning, TaskScheduler.Default);
    }

    /// <summary>Takes the game back from the other thread, for a program that ends because of an error.</summary>
    public void Stop()
    {
        _isOver = true;
        Task.WaitAny([_playing], TimeSpan.FromSeconds(Patience));
    }

    /// <summary>
    /// Draws the game until it has loaded, waits for the player or is closed, or until the longest wait has passed. Afterwards the main
    /// thread can play it. Throws what ended it early.
    /// </summary>
    /// <param name="isEnough">Whether the game need not load any further. Asked after each picture.</param>
    internal void Finish(Func<bool> isEnough)
    {
        var (begun, hasDrawn) = (Stopwatch.GetTimestamp(), false);
        while (!_playing.IsCompleted)
        {
            window.Poll();
            _isOver |= window.IsClosing || Stopwatch.GetElapsedTime(begun).TotalSeconds > Patience;
            if (_isFilled)
            {
                // The first one was made before the window had its size. That of a default window has the right shape.
                if (Math.Abs(_width * window.Height - _height * window.Width) <= window.Width + window.Height)
                {
                    graphics.Draw(_picture, _width, _height);
                    Raylib.SwapScreenBuffer();
                    hasDrawn = true;
                }
                _isFilled = false;
                _isOver |= hasDrawn && isEnough();
            }
            else if (!hasDrawn || !graphics.PrepareMore())
            {
                Task.WaitAny([_playing], 1);
            }
        }
        _playing.GetAwaiter().GetResult();
    }

    void Play(Game game)
    {
        game.Enter();
        long last = Stopwatch.GetTimestamp(), filled = 0;
        while (!_isOver && !game.IsQuitting && isLoading())
        {
            var now = Stopwatch.GetTimestamp();
            game.AdvanceUnattended(Stopwatch.GetElapsedTime(last, now).TotalSeconds, isSeen: false);
            last = now;
            if (!_isFilled && Stopwatch.GetElapsedTime(filled, now).TotalSeconds >= PictureEvery)
            {
                (_width, _height) = (window.Width, window.Height);
                game.View.Fill(_picture);
                (_isFilled, filled) = (true, now);
            }
            // The library's clock stands still until the window opens, and so its wait would last until then.
            if (window.IsShown) Raylib.WaitTime(Pause);
            else Thread.Yield();
        }
    }
}
