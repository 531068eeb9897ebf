/*
 * Checks the short messages that are laid over the game: their order, how long they stay, and how
 * they are stopped. Messages are logged first and appear with the next step, so each test steps
 * before it reads Shown, which takes the last label of each toast by its height.
 */
using Spindrift.Core;
using Spindrift.Kit;

namespace Spindrift.Tests;

public sealed class ToastTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>From top to bottom.</summary>
    static IEnumerable<string> Shown => Find.All<ToastFace>().Select(face => face.Object.AllBelow<Label>(inactive: false)[^1])
        .OrderByDescending(label => label.Object.WorldPosition.Y).Select(label => label.Text);

    [Fact]
    public void Messages_stack_up_and_go_when_their_time_is_over_also_while_the_game_stands_still()
    {
        _game.Expect("long");
        // Toasts must run on real time, or they would stay forever in a paused game.
        Time.Scale = 0;
        Toast.Log("short", Toast.LogLevel.Debug, 0.1f);
        Toast.Log(null, Toast.LogLevel.Warning, float.NaN);
        Toast.LogWithConsole("long", Toast.LogLevel.Error, 2);
        Assert.Equal((LogLevel.Error, "long"), (_game.Log[0].Level, _game.Log[0].Text));
        _game.Step();
        Assert.Equal(["long", "", "short"], Shown);
        // Both 0.1 seconds and NaN last longer than asked: the two messages are still there after
        // 0.45 seconds and gone 0.1 later.
        _game.Play(0.45f);
        Assert.Equal(3, Shown.Count());
        _game.Play(0.1f);
        Assert.Equal(["long"], Shown);
        _game.Play(2);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_message_can_be_stopped_before_and_after_it_was_seen()
    {
        Toast.StopLog(1);
        Toast.StopLog(Toast.Log("never seen", Toast.LogLevel.Debug, 9));
        var id = Toast.Log("seen", Toast.LogLevel.Debug, 9);
        // Stopping an id that has not been given out must not catch the message logged next.
        Toast.StopLog(id + 1);
        _game.Step();
        Toast.Log("next", Toast.LogLevel.Debug, 9);
        _game.Step();
        Assert.Equal(["next", "seen"], Shown);
        Toast.StopLog(id);
        _game.Step();
        Assert.Equal(["next"], Shown);
    }

    [Fact]
    public void Any_thread_may_log_the_first_message()
    {
        HardTaskManager.runHardTask(_ => Toast.Log("from a worker", Toast.LogLevel.Debug, 9));
        _game.Finish();
        _game.Step(2);
        Assert.Equal(["from a worker"], Shown);
    }
}
