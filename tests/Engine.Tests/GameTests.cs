/*
 * Checks how a game cuts up time, keeps apart from other games and handles background work. Work
 * takes a function and a callback: the function may ask the main thread for something, and the
 * callback gets the result there in a later frame. The tests call Finish to bring results home, or
 * end the game to see which work it waits for.
 */
namespace Spindrift.Tests;

public class GameTests
{
    [Fact]
    public void A_long_frame_is_played_in_short_steps_and_the_rest_dropped()
    {
        using var game = TestGame.Start();
        var watch = new Watch();
        game.Add(new SceneObject("A") { watch });
        Time.Scale = 2;
        game.Game.Advance(3);
        // Of the 3 seconds only 0.1 is played. The scale of 2 makes that 0.2, spread over ten
        // updates of 0.02, while Time.Real still moves by the full 3.
        Assert.Equal((10, 0.2f), (watch.Deltas.Count, MathF.Round(watch.Deltas.Sum(), 5)));
        Assert.All(watch.Deltas, d => Assert.InRange(d, 0, Game.LongestStep + 1e-6f));
        Assert.Equal((3.0, 0.1), (Time.Real, Math.Round(Time.UnscaledNow, 5)));

        Time.Scale = 0;
        game.Game.Advance(0.01);
        // A scale of zero doesn't stop the updates, it only gives them a delta of zero.
        Assert.Equal((0f, 0.01f), (watch.Deltas[^1], Time.UnscaledDelta));
    }

    [Fact]
    public void Games_side_by_side_play_as_they_do_alone_and_share_nothing()
    {
        // ToArray plays these games to their end, one after another, before any thread starts.
        var alone = Enumerable.Range(0, 16).Select(Play).ToArray();
        var together = new string[16];
        var threads = together.Select((_, seed) => new Thread(() => together[seed] = Play(seed))).ToList();
        threads.ForEach(t => t.Start());
        threads.ForEach(t => t.Join());
        Assert.Equal(alone, together);
        // Different answers for each seed rule out that the comparison passes merely because all
        // games are alike.
        Assert.Equal(16, alone.Distinct().Count());
        Assert.False(Game.IsRunning);

        static string Play(int seed)
        {
            using var game = TestGame.Start(seed: seed);
            var answers = new List<string>();
            for (var i = 0; i < 20; i++)
            {
                Game.Shared<Tally>().Count++;
                game.Game.MainThread.Work(() => $"{Game.Shared<Tally>().Count} of {Dice.Range(0, 1000)}", answers.Add);
                // Brings each answer home before the next work begins, so the count and the dice
                // are used in a fixed order.
                game.Finish();
            }
            return string.Join(", ", answers);
        }
    }

    [Fact]
    public void Work_comes_back_in_a_later_frame_and_may_ask_the_main_thread()
    {
        using var game = TestGame.Start();
        game.Expect("on purpose");
        var main = game.Game.MainThread;
        string? answer = null;
        // The answer becomes "asked" only if Ask ran on the main thread and the callback did too.
        main.Work(() => main.Ask(() => main.IsHere) ? "asked" : "wrong thread", a => answer = main.IsHere ? a : null);
        // Work that throws must end in the log and never reach its callback.
        main.Work<int>(() => throw new InvalidOperationException("on purpose"), _ => answer = "wrong");
        Assert.Null(answer);
        game.Finish();
        Assert.Equal("asked", answer);
        Assert.Equal("InvalidOperationException: on purpose", Assert.Single(game.Log).Text);
    }

    [Fact]
    public void The_end_waits_for_work_that_was_begun()
    {
        var saved = false;
        using (var game = TestGame.Start())
        {
            game.Game.MainThread.Work(
                () =>
                {
                    Thread.Sleep(50);
                    return true;
                },
                done => saved = done);
        }
        Assert.True(saved);
    }

    [Fact]
    public void Work_that_is_not_vital_is_left_behind()
    {
        var (released, done) = (new TaskCompletionSource(), false);
        using (var game = TestGame.Start())
            game.Game.MainThread.Work(() => released.Task.Wait(TimeSpan.FromSeconds(2)), _ => done = true, isVital: false);
        // Set only after the game has ended. Had the end waited for the work, the wait would have
        // run out after two seconds and the callback would have set done.
        released.SetResult();
        Assert.False(done);
    }

    sealed class Tally
    {
        public int Count;
    }

    sealed class Watch : Component
    {
        public readonly List<float> Deltas = [];

        protected override void Update() => Deltas.Add(Time.Delta);
    }
}
