using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Lets currency burst out where it was earned and fly to its counter, which is frozen until the first piece arrives and swells
/// with each. It credits nothing. All of it goes on while the game's time stands still, and nothing waits longer than the flight
/// should take, whatever becomes of it. The pieces are only drawn, not objects, so a run can afford them.
/// </summary>
public sealed class FlyingCurrency : Drawable, IVFXSystem, IHoldProvider
{
    const float IconSize = 76, UsualCount = 2, ShortestCount = 0.3f;

    /// <summary>Canvas units from the middle of the ball within which a piece is not seen, and from which it is seen whole.</summary>
    const float HiddenWithin = 50, WholeFrom = 85;

    readonly List<Piece> _pieces = [];

    /// <summary>The currencies that it has frozen, and the seconds until it lets them go.</summary>
    readonly List<(string Key, float Left)> _holds = [];

    Camera? _camera;

    /// <summary>Counters may report back what they are told, which is no news.</summary>
    bool _isTelling;

    public bool IsBusy => _pieces.Count > 0;

    static IUIFreezeResourceController? Freezer => D.I<IUIFreezeResourceController>();

    /// <summary>One for the whole game.</summary>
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
        if (space == VFXSystemSpaceMode.WORLD) start = ConvertCoordinatesWorldToScreenPoint(new Vector3(start, 0));
        if (Object.Box!.FromScreen(start) is not { } from) return;
        HoldCollectable(key, flight);
        Tell(key, flight, MathF.Max(ShortestCount, step * count));
        for (var i = 0; i < count; i++)
        {
            var burst = count == 1 ? Vector2.Zero : Burst.Way() * Burst.Reach;
            var bow = Bow(from + burst, counter);
            _pieces.Add(new Piece(counter, key, from, from + burst, bow, flight, IsFirst: i == 0) { Age = -i * step });
        }
        counter.Show(this);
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
            if (i >= _holds.Count) continue;            // whoever heard of a release has released another
            var (key, left) = _holds[i] = (_holds[i].Key, _holds[i].Left - Time.UnscaledDelta);
            if (left <= 0) HoldCollectable(key, 0);
        }
        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            var piece = _pieces[i] = _pieces[i] with { Age = _pieces[i].Age + Time.UnscaledDelta };
            if (piece.HasLanded || !Life.Alive(piece.Counter))
            {
                _pieces.RemoveAt(i);
                if (!Flies(piece.Key)) Tell(piece.Key, 0, UsualCount);      // later changes are counted at the usual pace again
            }
            else if (piece.Age >= piece.Flight)
            {
                _pieces[i] = piece with { HasLanded = true };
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
            // A scene that ends takes its counters along before the pieces hear of it.
            if (piece.Age < 0 || piece.HasLanded || !Life.Alive(piece.Counter)) continue;
            if (Sheet.Current.Find(CurrencyIcons.Of(piece.Key)) is not { } sprite) continue;
            var size = sprite.Size * (IconSize / MathF.Max(sprite.Size.X, sprite.Size.Y) * MathF.Min(1, 0.5f + piece.Age / Burst.Time));
            var middle = At(piece);
            var shown = ball is { } near ? MathF.Min(1, (Vector2.Distance(middle, near) - HiddenWithin) / (WholeFrom - HiddenWithin)) : 1;
            if (shown <= 0) continue;
            var at = middle - size / 2;
            painter.Picture(sprite, new Rect(at.X, at.Y, size.X, size.Y), Ink.Pack(Color.White, painter.Alpha * shown));
        }
    }

    /// <summary>Where the ball is while it plays, in canvas units. Nothing may cover it.</summary>
    Vector2? Ball() => Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current?.BallInPlay is { } ball
        ? Object.Box!.FromScreen(ConvertCoordinatesWorldToScreenPoint(ball.Position))
        : null;

    /// <summary>Out at once, slower and slower; then along a bow, faster and faster.</summary>
    Vector2 At(Piece piece)
    {
        if (piece.Age < Burst.Time) return Vector2.Lerp(piece.From, piece.Out, Burst.Share(piece.Age));
        var target = Object.Box!.FromScreen(piece.Counter.OnScreen) ?? piece.Out;
        var way = target - piece.Out;
        var t = Math.Clamp((piece.Age - Burst.Time) / MathF.Max(0.01f, piece.Flight - Burst.Time), 0, 1);
        t *= t;
        return piece.Out + way * t + new Vector2(-way.Y, way.X) * (piece.Bow * 4 * t * (1 - t));
    }

    /// <summary>To either side, but not over the edge of the window.</summary>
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

    /// <summary>Some callers name gems by a word.</summary>
    static string CodeOf(string key) => key == "GEM" ? Currency.Gems : key;

    /// <param name="From">Where it appears, in canvas units like <paramref name="Out"/>, where it bursts to.</param>
    /// <param name="Bow">How far its way bends to the side, as a share of its length.</param>
    readonly record struct Piece(
        FlyingRewardDestination Counter, string Key, Vector2 From, Vector2 Out, float Bow, float Flight, bool IsFirst)
    {
        /// <summary>Seconds since it appeared; below 0 it is still to come.</summary>
        public float Age { get; init; }

        /// <summary>It is kept for one more frame, in which its counter begins to count.</summary>
        public bool HasLanded { get; init; }
    }
}
