/*
 * Checks the views: labels and buttons that follow values, events and the language, lists that
 * build rows from items, and countdowns and timer views. The constructor makes Words the resolver,
 * so texts come from its two languages, which Switch swaps. Changes reach a view in two ways: an
 * event or a language switch can act at once, while a value read through a function is compared
 * frame by frame. That is why many checks come after a step.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ViewTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly Words _words = new();
    readonly Label _label = new();

    public ViewTests() => Resolver.D = _words;

    event Action<string, long>? Told;

    /// <summary>
    /// Every type here needs a parameterless constructor, since the test creates it through
    /// Activator, and must show its key in a Label on or below itself.
    /// </summary>
    public static TheoryData<Type> Parts =>
    [
        typeof(Label), typeof(PushButton), typeof(TabButton), typeof(SideButton), typeof(UpgradeButton), typeof(Counter), typeof(Badge),
        typeof(CardPlate),
    ];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// ChangeAll makes four changes, one for each source, and each counts as one showing: 1 + 4 =
    /// 5. While hidden, the view drops its event handler and doesn't call its function. Switched on
    /// again, it shows once however much it missed, giving 6, and then follows as before, giving
    /// 10.
    /// </summary>
    [Fact]
    public void A_view_is_shown_when_it_is_switched_on_and_for_changes_and_does_nothing_while_hidden()
    {
        int shown = 0, asked = 0, value = 5;
        var observable = new Observable();
        var view = _game.Add(_label.At(0, 0, 100, 50));
        // The term 0 * asked++ counts calls of the function without altering its value.
        _label.Follow(() => shown++).Event(this, nameof(Told)).Value(observable).Language().Value(() => value + 0 * asked++);
        _game.Step(3);
        Assert.Equal(1, shown);

        ChangeAll();
        Assert.Equal(5, shown);

        view.ActiveSelf = false;
        asked = 0;
        ChangeAll();
        Assert.Equal((5, 0, null), (shown, asked, Told));

        view.ActiveSelf = true;
        _game.Step();
        Assert.Equal(6, shown);
        ChangeAll();
        Assert.Equal(10, shown);
        _game.Game.DestroyNow(view);
        Assert.Null(Told);

        void ChangeAll()
        {
            Told?.Invoke("", 1);
            observable.Tell();
            _words.Switch();
            value++;
            _game.Step(2);
        }
    }

    /// <summary>
    /// Each showing raises the event the label follows. Handled at once, that would recurse without
    /// end; put off, it gives one showing on being added and one in each of the two frames, 3 in
    /// all.
    /// </summary>
    [Fact]
    public void News_that_showing_causes_wait_for_the_next_frame()
    {
        var shown = 0;
        _label.Follow(() => Told!.Invoke("", ++shown)).Event(this, nameof(Told));
        _game.Add(_label.At(0, 0, 100, 50));
        _game.Step(2);
        Assert.Equal(3, shown);
    }

    [Theory, MemberData(nameof(Parts))]
    public void Every_part_says_its_key_in_the_language_of_the_moment(Type type)
    {
        var part = _game.Add(((Component)Activator.CreateInstance(type)!).At(0, 0, 400, 200).Key("of", 1, 2));
        Assert.Contains(part.AllBelow<Label>(inactive: false), label => label.Text == "1 of 2");
        // No step follows, so the text must change within the language event itself.
        _words.Switch();
        Assert.Contains(part.AllBelow<Label>(inactive: false), label => label.Text == "1 von 2");
    }

    [Fact]
    public void Mistakes_fail_aloud()
    {
        Assert.Throws<InvalidOperationException>(() => new PanelFace().At(0, 0, 9, 9).Key("of"));
        Assert.Throws<InvalidOperationException>(() => new Badge().At(0, 0, 9, 9).NoteKey("of"));
        Assert.Throws<InvalidOperationException>(() => new Entry<int>(0).Item);
        Assert.Throws<ArgumentException>(() => _label.Follow(Dispose).Event(this, "Nothing"));
        // Depends on the line before: the label already follows something, and a second Follow is
        // refused.
        Assert.Throws<InvalidOperationException>(() => _label.Follow(Dispose));
    }

    /// <summary>
    /// Seconds are rounded up, so 10.2 reads as 11, and negative time reads as zero. Largest
    /// changes unit only above a full one: 60 stays 60s, while 86401 becomes 1d. Clock lets hours
    /// run past 24, as 90061 = 25 * 3600 + 61 shows, and leaves them out when there are none.
    /// </summary>
    [Theory]
    [InlineData(TimeForm.TwoUnits, 86400, "1d 00h")]
    [InlineData(TimeForm.TwoUnits, 3725, "1h 02m")]
    [InlineData(TimeForm.TwoUnits, 10.2, "0m 11s")]
    [InlineData(TimeForm.TwoUnits, -4, "0m 00s")]
    [InlineData(TimeForm.Largest, 86401, "1d")]
    [InlineData(TimeForm.Largest, 60, "60s")]
    [InlineData(TimeForm.Clock, 90061, "25:01:01")]
    [InlineData(TimeForm.Clock, 61, "01:01")]
    public void Time_left_is_written_in_its_form(TimeForm form, double seconds, string text) =>
        Assert.Equal(text, Countdown.Text(seconds, form));

    /// <summary>
    /// The end is told on the step from 0.5 to -1, but not again at -2. Going from 0.01 up to
    /// 86399.9 counts as the second end, although zero was never read, while going from -2 to 9
    /// adds none because that end was already told.
    /// </summary>
    [Fact]
    public void A_countdown_ends_once_each_time_also_when_it_begins_anew_at_once()
    {
        var (left, ends) = (2.0, 0);
        var button = new SideButton();
        _game.Add(button.At(0, 0, 120, 190).Countdown(() => left, () => ends++));
        foreach (var (seconds, endsByThen) in new[] { (2, 0), (0.5, 0), (-1, 1), (-2, 1), (9, 1), (0.01, 1), (86399.9, 2) })
        {
            left = seconds;
            _game.Step(2);
            Assert.Equal((Countdown.Text(seconds), endsByThen), (button.Timer, ends));
        }
    }

    [Fact]
    public void Frames_in_which_nothing_reads_differently_make_no_garbage()
    {
        var left = 7199.0;
        List<int> items = [1, 2, 3];
        _game.Add(_label.At(0, 0, 100, 50).Countdown(() => left));
        _game.Add(new Column().In(Box.FromTop()).Rows(items, row => new Label().In(Box.Across(50)).Key("of", () => (row.Item, 3))));
        // Lets first-time allocations happen before measuring.
        _game.Step(5);
        Assert.Equal(0, Garbage.Of(() =>
        {
            // From 7199 down to 7151 seconds the time still reads 1h 59m, so 49 different values
            // give one text.
            for (left = 7199; left > 7150; left--) _game.Step();
        }));
    }

    [Fact]
    public void Rows_of_plain_structs_are_watched_without_garbage()
    {
        List<Plain> items = [new() { Name = "a" }, new() { Name = "b" }];
        var list = _game.Add(new Column().In(Box.FromTop()).Rows(items, row => new Label().In(Box.Across(50)).Shows(() => row.Item.Name)));
        _game.Step(5);
        Assert.Equal(0, Garbage.Of(() => _game.Step(5)));
        // The list keeps its length and identity, so only comparing the items themselves can
        // reveal this change.
        items[1] = new() { Name = "c" };
        _game.Step();
        Assert.Equal(["a", "c"], list.AllBelow<Label>(inactive: false).Select(static label => label.Text));
    }

    /// <summary>
    /// Rows left over are switched off and kept for later. After 3, 1, 2 and 4 items there are just
    /// 4 children, the largest number needed at once.
    /// </summary>
    [Fact]
    public void Rows_are_used_again_when_their_list_changes()
    {
        List<string> items = ["a", "b", "c"];
        var list = _game.Add(new Column().In(Box.FromTop(width: 100))
            .Rows(items, row => new Label().In(Box.Across(50)).Shows(() => row.Item).With(new Named())));
        Expect("a", "b", "c");
        items.RemoveRange(0, 2);
        Expect("c");
        items.Add("b");
        Expect("c", "b");
        // A whole new list must be taken up like a change within the old one.
        list.Get<Rows<string>>()!.Items = ["w", "x", "y", "z"];
        Expect("w", "x", "y", "z");
        Assert.Equal(4, list.Children.Count);

        void Expect(params string[] texts)
        {
            _game.Step();
            Assert.Equal(texts, list.AllBelow<Label>(inactive: false).Select(label => label.Text));
            // The names come from Named.Show, so this checks that a reused row is also told its
            // new item. The size check adds that inactive rows take up no height.
            Assert.Equal(texts, list.Children.Where(row => row.Active).Select(row => row.Name));
            Assert.Equal(new Vector2(100, 50 * texts.Length), list.Box!.Size);
        }
    }

    /// <summary>
    /// The gaps are three numbers, each followed by its mark, and unused numbers stay empty. The
    /// short form keeps one number. The coarse form turns to days only beyond 86400 seconds:
    /// exactly 86400 still reads 24, 00, 00, while 90000 gives 1 day and 1 hour.
    /// </summary>
    [Theory]
    [InlineData(3725, false, false, true, "1|h|02|m||")]
    [InlineData(59, false, false, false, "0|:|59|:||")]
    [InlineData(86400, true, false, true, "24|h||:||")]
    [InlineData(61, true, true, true, "1|m||:||")]
    [InlineData(90000, false, true, true, "1|d|1|h||")]
    [InlineData(86400, false, true, false, "24|:|00|:|00|")]
    [InlineData(65, false, true, true, "0|h|01|m|05|s")]
    public void A_timer_view_fills_the_six_gaps_of_its_format(int seconds, bool isShort, bool isCoarse, bool hasMarks, string text)
    {
        var view = new TimerView
        {
            label = _label, localizedFormatKey = "{0}|{1}|{2}|{3}|{4}|{5}", separator = ":", shortTimer = isShort, roundToDays = isCoarse,
            useTimeLocalization = hasMarks, useTimeLocalizationForRound = hasMarks,
        };
        _game.Add(new SceneObject { view });
        view.InitStatic(seconds);
        Assert.Equal(text, _label.Text);
    }

    /// <summary>
    /// At 10.2 seconds the label reads 11 and the bar 10. The bar's event carries the value before
    /// the change, so the drop to 8 reports 10, and running out reports nothing more. The view
    /// without a timer switches itself off.
    /// </summary>
    [Fact]
    public void A_label_rounds_a_timer_up_and_a_bar_down_until_it_runs_out()
    {
        var timer = new Timer { TimeToStop = 10.2f };
        var (view, bar, bare) = (new TimerView { label = _label }, new ProgressBarTimerView(), new NonUITimerView());
        _game.Add(new SceneObject { view, bar, bare });
        List<int> before = [];
        bar.OnValueChanged += before.Add;
        view.Init(timer);
        bar.Init(timer);
        Assert.Equal(("0m 11s", 10, false), (_label.Text, bar.Value, bare.Enabled));
        timer.TimeToStop = 8.5f;
        _game.Step(2);
        timer.EndCountWithTimeout();
        _game.Step();
        Assert.Equal([10], before);
        Assert.Equal("0m 00s", _label.Text);
    }

    sealed class Named : Component, IRow<string>
    {
        public void Show(string item) => Object.Name = item;
    }

    sealed class Observable : IValueObservable<int>
    {
        public event Action<int>? OnValueChanged;

        /// <summary>
        /// Constant, so a showing after Tell must come from the event and not from a changed value.
        /// </summary>
        public int Value => 0;

        public void Tell() => OnValueChanged?.Invoke(0);
    }

    sealed class Timer : ITimer
    {
        public event Action<ITimer>? TimeOutEvent;

        public float TimeToStop { get; set; }

        public bool IsActive => TimeToStop > 0;

        public float Duration => 20;

        public void BeginCount(float duration) => TimeToStop = duration;

        public void EndCount() => TimeToStop = 0;

        public void EndCountWithTimeout()
        {
            // The time is set to zero before the event, so listeners already read it as run out.
            EndCount();
            TimeOutEvent?.Invoke(this);
        }
    }

    sealed class Words : ILocalization, IResolver
    {
        bool _isGerman;

        public event Action? LanguageChanged;

        /// <summary>
        /// Serves itself for the interfaces it implements, and null for others.
        /// </summary>
        public T? I<T>() where T : class => this as T;

        public void Register<T>(object service) where T : class => throw new NotSupportedException();

        /// <summary>
        /// A key ending in _icon gives its first letter, which supplies unit marks such as h or m;
        /// other unknown keys come back unchanged.
        /// </summary>
        public string Get(string key) => key switch
        {
            "of" => _isGerman ? "{0} von {1}" : "{0} of {1}",
            "timer_format" => "{0}{1} {2}{3}",
            _ => key.EndsWith("_icon") ? key[..1] : key,
        };

        public string Format(string key, params object[] args) => string.Format(Get(key), args);

        public void Switch()
        {
            // The language changes before the event, so handlers that call Get receive the new
            // text.
            _isGerman = !_isGerman;
            LanguageChanged?.Invoke();
        }
    }

    /// <summary>
    /// Has no IEquatable, so the default comparer would box it on each comparison, which the
    /// garbage test on rows would notice.
    /// </summary>
    struct Plain
    {
        public string Name;
    }
}
