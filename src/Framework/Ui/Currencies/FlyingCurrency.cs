using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Lets currency burst out where it was earned and fly to its counter, which stands still until the first piece arrives and swells
/// with each. It credits nothing. All of it goes on while the game's time stands still, and nothing waits longer than the flight
/// should take, whatever becomes of it.
/// </summary>
public sealed class FlyingCurrency : Drawable, IVFXSystem
{
    const float BurstTime = 0.18f, BurstReach = 90, IconSize = 76, UsualCount = 2, ShortestCount = 0.3f;

    /// <summary>Canvas units from the middle of the ball within which a piece is not seen, and from which it is seen whole.</summary>
    const float HiddenWithin = 50, WholeFrom = 85;

    readonly List<Piece> _pieces = [];
    readonly List<IFieldCounter> _counters = [];
    Camera? _camera;
    bool _isTelling;

    /// <summary>One for the whole game, on a canvas above all others.</summary>
    public static FlyingCurrency Create()
    {
        var flying = new FlyingCurrency();
        var home = new SceneObject("FlyingCurrency", Box.Fill()) { new Canvas { Order = 100 }, flying };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return flying;
    }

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
        var counting = MathF.Max(ShortestCount, step * count);
        if (count <= 0 || Tell(key, flight, counting) is not { } counter) return;
        Object.Later(flight + step * count + counting, () => Reset(key)).Unscaled();
        if (space == VFXSystemSpaceMode.WORLD) start = ConvertCoordinatesWorldToScreenPoint(new Vector3(start, 0));
        if (Object.Box!.FromScreen(start) is not { } from) return;
        for (var i = 0; i < count; i++)
        {
            var burst = Turn(Dice.Range(0, MathF.Tau)) * (BurstReach * Dice.Range(0.6f, 1));
            _pieces.Add(new Piece(counter, key, from, from + (count == 1 ? Vector2.Zero : burst), Dice.Range(-0.2f, 0.2f), flight)
            {
                Age = -i * step,
            });
        }
    }

    public void NotifyCollectableArrivalTiming(string key, float seconds) => Tell(CodeOf(key), seconds, UsualCount);

    public void HoldCollectable(string key, float longest) => Tell(CodeOf(key), longest, UsualCount);

    protected override void LateUpdate()
    {
        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            var piece = _pieces[i];
            piece.Age += Time.UnscaledDelta;
            var isLost = !Life.Alive(piece.Counter);
            if (!isLost && piece.Age < piece.Flight) continue;
            _pieces.RemoveAt(i);
            if (!isLost) Arrive(piece);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (_pieces.Count == 0) return;
        var ball = Ball();
        foreach (var piece in _pieces)
        {
            if (piece.Age < 0 || Sheet.Current.Find(CurrencyIcons.Of(piece.Key)) is not { } sprite) continue;
            var size = sprite.Size * (IconSize / MathF.Max(sprite.Size.X, sprite.Size.Y) * MathF.Min(1, 0.5f + piece.Age / BurstTime));
            var middle = At(piece);
            var shown = ball is { } near ? MathF.Min(1, (Vector2.Distance(middle, near) - HiddenWithin) / (WholeFrom - HiddenWithin)) : 1;
            if (shown <= 0) continue;
            var at = middle - size / 2;
            painter.Picture(sprite, new Rect(at.X, at.Y, size.X, size.Y), Ink.Pack(Color.White, painter.Alpha * shown));
        }
    }

    /// <summary>Where the ball is while it plays, in canvas units. Nothing may cover it.</summary>
    Vector2? Ball() => LevelManager.Instance is { IsActive: true } run
        ? Object.Box!.FromScreen(ConvertCoordinatesWorldToScreenPoint(run.m_player.Position))
        : null;

    static void Arrive(Piece piece)
    {
        piece.Counter.MakeVibration(1);
        if (piece.Key == Currency.Cash) return;         // it comes all the time, from hits that are heard themselves
        Resolver.Find<IAudioSystem>()?.PlaySFX(piece.Key == Currency.Gems ? SoundNumber.Gem : SoundNumber.Coin);
    }

    /// <summary>Out at once, slower and slower; then along a bow, faster and faster.</summary>
    Vector2 At(Piece piece)
    {
        if (piece.Age < BurstTime)
        {
            var left = 1 - piece.Age / BurstTime;
            return Vector2.Lerp(piece.Burst, piece.From, left * left);
        }
        var target = Object.Box!.FromScreen(piece.Counter.GetTargetPosition(piece.Key)) ?? piece.Burst;
        var way = target - piece.Burst;
        var t = Math.Clamp((piece.Age - BurstTime) / MathF.Max(0.01f, piece.Flight - BurstTime), 0, 1);
        t *= t;
        return piece.Burst + way * t + new Vector2(-way.Y, way.X) * (piece.Bow * 4 * t * (1 - t));
    }

    /// <summary>Later changes are counted at the usual pace again.</summary>
    void Reset(string key)
    {
        foreach (var piece in _pieces)
            if (piece.Key == key) return;
        Tell(key, 0, UsualCount);
    }

    /// <summary>Tells every counter of a currency when to go on. Counters may report the same back, which then changes nothing.</summary>
    /// <returns>The first of them, where pieces can fly.</returns>
    IFieldCounter? Tell(string key, float cooldown, float count)
    {
        if (_isTelling) return null;
        _isTelling = true;
        IFieldCounter? first = null;
        try
        {
            Game.Root.AllBelow(_counters, inactive: false);
            foreach (var counter in _counters)
            {
                if (counter.Key != key) continue;
                first ??= counter;
                counter.SetParameters(cooldown, count);
            }
        }
        finally
        {
            _counters.Clear();
            _isTelling = false;
        }
        return first;
    }

    /// <summary>Some callers name gems by a word.</summary>
    static string CodeOf(string key) => key == "GEM" ? Currency.Gems : key;

    static Vector2 Turn(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector2(cos, sin);
    }

    /// <param name="From">Where it appears, in canvas units like <paramref name="Burst"/>, where it bursts to.</param>
    /// <param name="Bow">How far its way bends to the side, as a share of its length.</param>
    sealed record Piece(IFieldCounter Counter, string Key, Vector2 From, Vector2 Burst, float Bow, float Flight)
    {
        /// <summary>Seconds since it appeared; below 0 it is still to come.</summary>
        public float Age { get; set; }
    }
}
