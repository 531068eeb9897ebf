using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Moves its object out of the portrait column to the free space beside it while the window is wide enough, and back when it is not.
/// </summary>
public sealed class Aside(float x, float y = 0) : Component
{
    /// <summary>From the edge of the column to the line at which the things beside it begin.</summary>
    public const float Margin = 620;

    const float Seconds = 0.35f;

    /// <summary>The way from its place in the column, in canvas units.</summary>
    public Vector2 Way = new(x, -y);

    /// <summary>Told with the new state after each move, and once at the beginning.</summary>
    public Action<bool>? Changed;

    Vector2? _home;
    Tween? _glide;

    /// <summary>Whether there is room at both sides of the column: from 5:4 on.</summary>
    public static bool HasRoom => Screen.Width * 4 >= Screen.Height * 5;

    protected override void Wake() => this.Follow(Move).Value(static () => HasRoom);

    void Move()
    {
        var (box, isFirst) = (Object.Box!, _home is null);
        var home = _home ??= box.Place;
        var place = HasRoom ? home + Way : home;
        Changed?.Invoke(HasRoom);
        _glide?.Cancel();
        if (isFirst) box.Place = place;
        else _glide = box.SlideTo(place, Seconds).Ease(Ease.CubicOut).Unscaled();
    }
}
