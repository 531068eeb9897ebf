/*
 * Checks a progress bar that holds a fraction, shows it as a whole number out of a maximum, and
 * animates between values. The constructor puts one bar with a caption into a running game, and
 * most tests set or animate it, play time and read Caption or CurrentValue. A fill takes 2 seconds
 * unless animationTime is set, which the expected moments rely on. Callbacks, reward boxes and an
 * observed score hang on the same fill.
 */
namespace Spindrift.Tests;

public sealed class ProgressBarTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly ProgressBarController _bar = new();
    readonly List<string> _heard = [];

    public ProgressBarTests() => _game.Add(_bar.At(0, 0, 408, 40, _bar.Caption(30)));

    /// <summary>
    /// Needs the caption the constructor adds; without it formatText would be null.
    /// </summary>
    string Caption => _bar.formatText!.Text;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Float error must not shift the number: 0.53f lies just below 0.53 and 0.07f just above 0.07,
    /// so a bare floor or ceiling of the exact product would give 52 and 8. Halves show the
    /// direction: 3 * 0.5 reads 1 or 2. A maximum of 0 reads 0/0 but keeps the fraction.
    /// </summary>
    [Theory]
    [InlineData(100, 0.53f, false, "53/100")]
    [InlineData(100, 0.07f, true, "7/100")]
    [InlineData(3, 0.5f, false, "1/3")]
    [InlineData(3, 0.5f, true, "2/3")]
    [InlineData(0, 0.5f, false, "0/0")]
    public void A_fraction_reads_as_a_whole_number(int most, float fraction, bool roundsUp, string caption)
    {
        (_bar.roundAbsoluteUp, _bar.MaxValue, _bar.CurrentValue) = (roundsUp, most, fraction);
        Assert.Equal((caption, fraction), (Caption, _bar.face!.Value));
    }

    [Fact]
    public void Every_absolute_value_is_shown_as_it_was_given_and_outlasts_a_new_maximum()
    {
        _bar.animationTime = 0.05f;
        for (var value = 0; value <= 100; value++)
        {
            _bar.AnimateInAbsoluteValues(0, value);
            _game.Play(0.1f);
            Assert.Equal($"{value}/100", Caption);
        }
        (_bar.CurrentAbsoluteValue, _bar.MaxValue) = (53, 212);
        // The absolute 53 is kept and the fraction worked out anew: 53 / 212 = 0.25.
        Assert.Equal(("53/212", 0.25f), (Caption, _bar.CurrentValue));
    }

    /// <summary>
    /// Only a rising fill that starts below the point tells it. An end at 0.4995 is near enough to
    /// 0.5 to count, and is told on arrival after 2 seconds; starting there tells nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1f)]
    [InlineData(0.4f, 0.4995f, 2f)]
    [InlineData(0.5f, 1, null)]
    [InlineData(1, 0, null)]
    [InlineData(0.4995f, 0.4995f, null)]
    public void A_point_is_told_when_the_fill_passes_it_though_the_game_stands_still(float from, float to, float? after)
    {
        Time.Scale = 0;
        var told = new List<double>();
        _bar.AddProgressCallback(0.5f, () => told.Add(Time.UnscaledNow));
        // A second callback for the same point is ignored.
        _bar.AddProgressCallback(0.5f, static () => Assert.Fail("the first callback stays"));
        _bar.Animate(from, to);
        _game.Play(3);
        Assert.Equal((after is null ? 0 : 1, to), (told.Count, _bar.CurrentValue));
        if (after != null) Assert.Equal(after.Value, told[0], 0.05);
    }

    /// <summary>
    /// After 1 second the fill is at 0.4, and the new one goes on from there despite its stated
    /// start of 0.8. It ends within the second the first had left; a fresh 2 seconds would miss the
    /// last check.
    /// </summary>
    [Fact]
    public void A_fill_that_gets_a_new_end_goes_on_without_a_jump_and_arrives_in_its_own_time()
    {
        var sparks = _game.Add(new SceneObject("Sparks"));
        _bar.animateObjects = new OnOffObjects { onObjects = [sparks] };
        _bar.Animate(0, 0.8f);
        _game.Play(1);
        var before = _bar.CurrentValue;
        _bar.Animate(0.8f, 0.9f);
        _game.Step();
        Assert.Equal(0.4f, before, 0.01f);
        Assert.InRange(_bar.CurrentValue - before, 0.001f, 0.02f);
        _game.Play(1.05f);
        Assert.Equal((0.9f, false), (_bar.CurrentValue, sparks.ActiveSelf));
    }

    [Fact]
    public void A_reward_box_stands_at_its_share_and_opens_when_the_fill_gets_there()
    {
        var box = new NamedAnimations { [""] = static o => o.ScaleTo(2, 0.5f) };
        box.In(Box.At(0, 0, 100, 100));
        _bar.AddRewardBox(0.75f, box, () => _heard.Add("opened"), () => _heard.Add("reached"));
        // Share 0.75 lies a quarter past the middle, and 100 is a quarter of 400, slightly less
        // than the bar's width of 408.
        Assert.Equal((100, 0), (box.Object.Position.X, box.Object.Position.Y));
        _bar.Animate(0, 1);
        // The fill passes 0.75 at 1.5 seconds, and the box's own animation takes 0.5 more, so at
        // 1.7 only the second callback has run.
        _game.Play(1.7f);
        Assert.Equal(["reached"], _heard);
        _game.Play(0.5f);
        Assert.Equal(["reached", "opened"], _heard);
    }

    [Fact]
    public void A_slider_of_whole_numbers_follows_what_is_observed_until_the_bar_is_gone()
    {
        var (slider, score) = (new Slider { IsWhole = true, Highest = 10 }, new Score());
        var bar = new ProgressBarController { slider = slider };
        _game.Add(slider.At(0, 0, 100, 10).With(bar));
        bar.SetObservable(score);
        Assert.Equal(2, slider.Value);
        score.Set(7);
        _game.Play(2.1f);
        Assert.Equal(7, slider.Value);
        bar.Object.Destroy();
        _game.Step();
        // The destroyed bar must let go of the score, or the event would keep it alive.
        Assert.False(score.IsHeard);
    }

    [Fact]
    public void A_fill_leaves_no_garbage_while_its_caption_reads_the_same()
    {
        (_bar.MaxValue, _bar.animationTime) = (1, 100);
        // Over 100 seconds, 20 frames move the fill too little to change the caption.
        _bar.Animate(0, 1);
        Assert.Equal(0, Garbage.Of(() => _game.Step(20)));
        // Proves that the bar did move, so the zero above isn't that of an idle bar.
        Assert.NotEqual(0, _bar.face!.Value);
    }

    sealed class Score : IProgressBarObservable
    {
        public event Action<int>? OnValueChanged;

        public int Value { get; private set; } = 2;

        public int MaxValue => 10;

        public bool IsHeard => OnValueChanged != null;

        public void Set(int value)
        {
            (var before, Value) = (Value, value);
            // Value is already new here; the event carries the old one.
            OnValueChanged?.Invoke(before);
        }
    }
}
