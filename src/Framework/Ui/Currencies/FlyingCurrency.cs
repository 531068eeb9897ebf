using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Animates earned currency: icons burst out of their source and fly to the counter, which is frozen until the first one arrives. It does
/// not change any amount. It runs in unscaled time, and a counter is never frozen for longer than the flight should take. Icons are only
/// drawn, not objects, so it is cheap enough for use in a run.
/// </summary>
public sealed class FlyingCurrency : Drawable, IVFXSystem, IHoldProvider
{
    const float IconSize = 76, UsualCount = 2, ShortestCount = 0.3f;

    /// <summary>
    /// Distance from the ball's centre, in canvas units, up to which an icon is hidden, and from which it is fully visible.
    /// </summary>
    const float HiddenWithin = 50, WholeFrom = 85;

    readonly List<Piece> _pieces = [];

    /// <summary>The frozen currencies, with the seconds until each is released.</summary>
    readonly List<(string Key, float Left)> _holds = [];

    Camera? _camera;

    /// <summary>Set during notifications, since counters may report the same change back.</summary>
    bool _isTelling;

    public bool IsBusy => _pieces.Count > 0;

    static IUIFreezeResourceController? Freezer => D.I<IUIFreezeResourceController>();

    /// <summary>Creates the game's only instance.</summary>
    public static FlyingCurrency Create() => FlightLayer.Object.AddNew<FlyingCurrency>();

    public void SetGameCamera(Camera camera) => _camera = camera;

    public Vector2 ConvertCoordinatesWorldToScreenPoint(Vector3 world)
    {
        if ((_camera.Live() ?? Camera.Main) is not { } camera) return default;
        var at = camera.WorldToScreen(world);
        return new Vector2(at.X, at.Y);
    }

    public void PlayFromScreenPosition(VFXSystemSpaceMode space, string key, Vector2 start, int count, float flight, float step)
    {
        key = CodeOf(key);
        if (count <= 0 || FlyingRewardDestination.Seen(key) is not { } counter) return;
        // A duel goes on behind its windows, and its notes would fly over them.
        if (key == Currency.Cash && OpenPopups.Current.TopWindow != null) return;
        if (space == VFXSystemSpaceMode.WORLD) start = ConvertCoordinatesWorldToScreenPoint(new Vector3(start, 0));
        if (Object.Box!.FromScreen(start) is not { } from) return;
        HoldCollectable(key, flight);
        Tell(key, flight, MathF.Max(ShortestCount, step * count));
        for (var i = 0; i < count; i++)
        {
            var burst = count == 1 ? Vector2.Zero : Burst.Way() * Burst.Reach;
            var bow = Bow(from + burst, counter);
            _pieces.Add(new Piece(counter, key, from, from + burst, bow, flight, IsFirst: i == 0) { Age = -i * step, At = from });
        }
        counter.Show(this);
    }

    public void Discard(string key)
    {
        key = CodeOf(key);
        if (_pieces.RemoveAll(piece => piece.Key == key) == 0) return;
        Tell(key, 0, UsualCount);
        HoldCollectable(key, 0);
    }

    /// <summary>Leaves it to whoever has frozen all counters meanwhile to release them. The icons fly on.</summary>
    internal void LeaveCounters()
    {
        _holds.Clear();
        for (var i = 0; i < _pieces.Count; i++) _pieces[i] = _pieces[i] with { IsFirst = false };
    }

    public void NotifyCollectableArrivalTiming(string key, float seconds) => HoldCollectable(key, seconds);

    public void HoldCollectable(string key, float longest)
    {
        if (_isTelling) return;
        key = CodeOf(key);
        for (var i = _holds.Count - 1; i >= 0; i--)
            if (_holds[i].Key == key) _holds.RemoveAt(i);
        if (longest <= 0)
        {
            Freezer?.Unfreeze(key);
            return;
        }
        _holds.Add((key, longest));
        Freezer?.Freeze(key);
    }

    protected override void LateUpdate()
    {
        for (var i = _holds.Count - 1; i >= 0; i--)
        {
            if (i >= _holds.Count) continue;            // a listener may have released others
            var (key, left) = _holds[i] = (_holds[i].Key, _holds[i].Left - Time.UnscaledDelta);
            if (left <= 0) HoldCollectable(key, 0);
        }
        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            var piece = _pieces[i] with { Age = _pieces[i].Age + Time.UnscaledDelta };
            if (!Life.Alive(piece.Counter) && FlyingRewardDestination.Seen(piece.Key) is { } other) piece = piece.TurnTo(other);
            if (piece.HasLanded || !Life.Alive(piece.Counter))
            {
                _pieces.RemoveAt(i);
                if (!Flies(piece.Key)) Tell(piece.Key, 0, UsualCount);      // later changes count at the normal speed again
            }
            else
            {
                _pieces[i] = piece with { At = PlaceOf(piece), HasLanded = piece.Age >= piece.Flight };
                if (!_pieces[i].HasLanded) continue;
                piece.Counter.Receive(piece.Key);
                if (piece.IsFirst) piece.Counter.Notify();
            }
        }
    }

    protected override void Draw(Painter painter)
    {
        if (_pieces.Count == 0) return;
        var ball = Ball();
        foreach (var piece in _pieces)
        {
            if (piece.Age < 0 || piece.HasLanded) continue;
            if (Sheet.Current.Find(CurrencyIcons.Of(piece.Key)) is not { } sprite) continue;
            var size = sprite.Size * (IconSize / MathF.Max(sprite.Size.X, sprite.Size.Y) * MathF.Min(1, 0.5f + piece.Age / Burst.Time));
            var shown = ball is { } near ? MathF.Min(1, (Vector2.Distance(piece.At, near) - HiddenWithin) / (WholeFrom - HiddenWithin)) : 1;
            if (shown <= 0) continue;
            var at = piece.At - size / 2;
            painter.Picture(sprite, new Rect(at.X, at.Y, size.X, size.Y), Ink.Pack(Color.White, painter.Alpha * shown));
        }
    }

    /// <summary>The ball's position during a run, in canvas units. Icons must not cover it.</summary>
    Vector2? Ball() => Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current?.BallInPlay is { } ball
        ? Object.Box!.FromScreen(ConvertCoordinatesWorldToScreenPoint(ball.Position))
        : null;

    /// <summary>The icon's position: first outwards, slowing down, then along an arc, speeding up.</summary>
    Vector2 PlaceOf(Piece piece)
    {
        if (piece.Age < Burst.Time) return Vector2.Lerp(piece.From, piece.Out, Burst.Share(piece.Age));
        var target = Object.Box!.FromScreen(piece.Counter.OnScreen) ?? piece.Out;
        var way = target - piece.Out;
        var t = Math.Clamp((piece.Age - Burst.Time) / MathF.Max(0.01f, piece.Flight - Burst.Time), 0, 1);
        t *= t;
        return piece.Out + way * t + new Vector2(-way.Y, way.X) * (piece.Bow * 4 * t * (1 - t));
    }

    /// <summary>How far the arc bends to either side, limited so that it stays inside the window.</summary>
    float Bow(Vector2 start, FlyingRewardDestination counter)
    {
        var bow = 0.4f * IdleDice.Share() - 0.2f;
        if (Object.Box!.FromScreen(counter.OnScreen) is not { } target) return bow;
        var way = target - start;
        var farthest = start.X + way.X / 2 - way.Y * bow;
        return MathF.Abs(farthest) > Object.Box.Rect.Width / 2 - IconSize ? -bow : bow;
    }

    void Tell(string key, float cooldown, float count)
    {
        _isTelling = true;
        try
        {
            var all = FlyingRewardDestinationsContainer.Current!.AllOf(key);
            for (var i = 0; i < all.Count; i++)
                if (all[i].IsActive) all[i].Counter?.SetParameters(cooldown, count);
        }
        finally
        {
            _isTelling = false;
        }
    }

    bool Flies(string key)
    {
        foreach (var piece in _pieces)
            if (piece.Key == key) return true;
        return false;
    }

    /// <summary>The currency's code. Some callers use a word for gems.</summary>
    static string CodeOf(string key) => key == "GEM" ? Currency.Gems : key;

    /// <param name="From">Where the icon appears; <paramref name="Out"/> is where it bursts to. Both in canvas units.</param>
    /// <param name="Bow">How far the path bends sideways, as a share of its length.</param>
    readonly record struct Piece(
        FlyingRewardDestination Counter, string Key, Vector2 From, Vector2 Out, float Bow, float Flight, bool IsFirst)
    {
        /// <summary>Seconds since the icon appeared; negative before that.</summary>
        public float Age { get; init; }

        /// <summary>Whether it has arrived. It is kept for one more frame, in which its counter starts to count.</summary>
        public bool HasLanded { get; init; }

        /// <summary>The icon's position, in canvas units.</summary>
        public Vector2 At { get; init; }

        /// <summary>Continues from its position to another counter, after its own has disappeared with a window.</summary>
        public Piece TurnTo(FlyingRewardDestination other) => Age <= Burst.Time
            ? this with { Counter = other }
            : this with { Counter = other, Out = At, Bow = 0, Age = Burst.Time, Flight = Flight - Age + Burst.Time };
    }
}
