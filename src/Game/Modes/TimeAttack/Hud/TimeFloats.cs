/*
 * Turns each amount of time into a label whose position, size and opacity follow from its age
 * alone, in unscaled time. Float picks the start time, place and side and adds the amount to
 * PendingMs at once. LateUpdate then takes the label through Popping, Holding and Flying; on
 * landing it subtracts the amount, calls Landed and keeps the label for reuse. Target must be set
 * before the first label flies.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>
/// Animates seconds won or lost: each appears above the ball, pauses, and flies to the timer, alternating left and right.
/// </summary>
sealed class TimeFloats : Component
{
    const float PopSeconds = 0.18f, HoldSeconds = 0.3f, SpecialHoldSeconds = 0.45f, FlySeconds = 0.45f, SpawnSpacing = 0.12f;
    const float AboveBall = 70, HoldRise = 35, Aside = 45, Bend = 0.18f;

    /// <summary>The timer to which the seconds fly.</summary>
    internal SceneObject Target = null!;

    internal Action<Color>? Landed;

    readonly List<Item> _flying = [];
    readonly Stack<Label> _spare = [];
    double _nextStart;
    int _side = 1;

    /// <summary>The sum of all seconds that have not yet arrived, in milliseconds.</summary>
    internal long PendingMs { get; private set; }

    internal void Float(long deltaMs, Color color, bool isSpecial)
    {
        if (deltaMs == 0) return;
        if (!_spare.TryPop(out var label)) Object.Add((label = new Label()).In(Box.Of(500, 160)));
        (label.Style, label.Text) = (Fonts.Number(isSpecial ? 126 : 84).Lifted(), TimeAttackFormat.Delta(deltaMs));
        // Labels requested together take turns: three at time 10 start at 10, 10.12 and 10.24.
        var start = Math.Max(Time.UnscaledNow, _nextStart);
        (_nextStart, _side) = (start + SpawnSpacing, -_side);
        // The ball's place is read now and kept, so a label that waits still appears where the
        // ball was when the time changed.
        var ball = Camera.Main is { } camera && LevelManager.Instance is { } level
            ? Place(camera.WorldToScreen(level.PlayerPosition()).AsVector2())
            : Vector2.Zero;
        // Only a label that has to wait moves aside, to keep clear of the one before it.
        var from = ball + new Vector2(start > Time.UnscaledNow ? _side * Aside : 0, AboveBall);
        _flying.Add(new Item(label, deltaMs, color, start, isSpecial, from, _side));
        // Counted even while the label waits, because the run's timer has already changed.
        PendingMs += deltaMs;
    }

    // Runs after the code that adds new ones, so that none is drawn before it has its position.
    protected override void LateUpdate()
    {
        // Goes backwards, so that removing an item does not make the loop skip another.
        for (var i = _flying.Count - 1; i >= 0; i--)
        {
            var item = _flying[i];
            var age = (float)(Time.UnscaledNow - item.Start);
            // A normal label lands after 0.18 + 0.3 + 0.45 = 0.93 s, a special one after 1.08 s.
            var hasLanded = age >= PopSeconds + item.Hold + FlySeconds;
            // A negative age means that the label is still waiting for its turn.
            item.Label.Enabled = age >= 0 && !hasLanded;
            if (item.Label.Enabled) Move(item, age);
            if (!hasLanded) continue;
            _flying.RemoveAt(i);
            _spare.Push(item.Label);
            PendingMs -= item.DeltaMs;
            Landed?.Invoke(item.Color);
        }
    }

    void Move(Item item, float age)
    {
        var (place, scale, alpha) = age < PopSeconds ? Popping(item, age / PopSeconds)
            : age < PopSeconds + item.Hold ? Holding(item, (age - PopSeconds) / item.Hold)
            : Flying(item, Easing.At(Ease.QuadIn, (age - PopSeconds - item.Hold) / FlySeconds));
        var o = item.Label.Object;
        (o.Box!.Place, o.Scale, item.Label.Color) = (place, new Vector3(scale, scale, 1), item.Color.Fade(alpha));
    }

    static (Vector2, float, float) Popping(Item item, float share) =>
        (item.From, Easing.At(Ease.BackOut, share) * item.Pop, MathF.Min(1, 2 * share));

    static (Vector2, float, float) Holding(Item item, float share) => (
        item.From + new Vector2(0, HoldRise * Easing.At(Ease.QuadOut, share)),
        float.Lerp(item.Pop, 1, Easing.At(Ease.QuadOut, MathF.Min(1, 2 * share))), 1);

    (Vector2, float, float) Flying(Item item, float t)
    {
        // Starts where Holding ended. The target is read in each frame, so the label follows a
        // timer that moves.
        var (from, to) = (item.From + new Vector2(0, HoldRise), Place(Target.Box!.OnScreen.Centre));
        // The middle point of a quadratic Bézier curve, moved off the straight line at a right
        // angle by 18% of its length. From (0, 0) to (0, 500) with side 1 it is (-90, 250).
        var over = (from + to) / 2 + new Vector2(from.Y - to.Y, to.X - from.X) * Bend * item.Side;
        var place = Vector2.Lerp(Vector2.Lerp(from, over, t), Vector2.Lerp(over, to, t), t);
        // Shrinks to 0.55 of full size, but fades only in the last 15% of the way, down to an
        // opacity of 0.3.
        return (place, 1 - 0.45f * t, 1 - 0.7f * Math.Clamp((t - 0.85f) / 0.15f, 0, 1));
    }

    /// <summary>
    /// The subtraction comes before the null check, so a pixel without a position in the box gives
    /// zero.
    /// </summary>
    Vector2 Place(Vector2 pixel) => Object.Box!.FromScreen(pixel) - Object.Box.Rect.Centre ?? Vector2.Zero;

    sealed record Item(Label Label, long DeltaMs, Color Color, double Start, bool IsSpecial, Vector2 From, int Side)
    {
        internal float Hold => IsSpecial ? SpecialHoldSeconds : HoldSeconds;

        internal float Pop => IsSpecial ? 1.35f : 1.2f;
    }
}
