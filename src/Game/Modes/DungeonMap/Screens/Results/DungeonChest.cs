using System.Numerics;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>A large chest to be opened: it rattles, ducks, and bursts open with light and sparks.</summary>
sealed class DungeonChest : Component
{
    /// <summary>Key times of the animation in seconds, and its playback speed.</summary>
    const float BurstAt = 3, OpenUntil = 4.2f, OpenSpeed = 2;
    const float Size = 420, PivotY = 0.305f;

    readonly DungeonChestAnimation _animation = new() { playOnEnable = false };
    readonly PulseScale _pulse = new();
    readonly ChestLight _light = new();
    readonly SceneObject _sparks = new("Sparks", Box.Fill(), active: false);

    /// <summary>Places the chest around a point of its parent.</summary>
    public SceneObject Around(Vector2 centre, string view)
    {
        SceneObject closed = new Icon(DailyArt.Chest(view)).In(Box.Fill()),
            open = new Icon(DailyArt.Chest(view, isOpen: true)).In(Box.Fill()),
            body = new("Body", OnItsFoot()) { closed, open };
        _animation.Tracks.AddRange(
        [
            new(body)
            {
                rotation = Curve.Through(
                    (0, 0), (0.2f, 5), (0.45f, -5), (0.7f, 0), (1.1f, 0),
                    (1.3f, 8), (1.5f, -8), (1.7f, 9), (1.9f, -9), (2.1f, 7), (2.3f, 0)),
                scaleY = Curve.Through((2.2f, 1), (2.85f, 0.8f), (3.15f, 1.18f), (3.6f, 0.95f), (4, 1)),
                y = Curve.Through((2.9f, 0), (3.25f, 46), (3.6f, 0)),
            },
            new(closed) { alpha = Curve.Through((BurstAt - 0.01f, 1), (BurstAt, 0)) },
            new(open) { alpha = Curve.Through((BurstAt - 0.01f, 0), (BurstAt, 1)) },
        ]);
        _animation.StopClosed();
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-150, 120), (140, 150), (-40, 190), (180, 10), (-190, -20), (50, 70)])
            _sparks.Add(new Icon(Icons.Star).In(Box.On(0.5f, 0.5f, 52, 52, x, y)).With(new Twinkle { maxPause = 1.4f }));
        return this.At(centre.X - Size / 2, centre.Y - Size / 2, Size, Size,
            _light.In(Box.Of(0, 0)), _pulse.In(OnItsFoot(), body), _sparks).With(_animation).Named("Chest");
    }

    /// <param name="posed">Called this many real seconds after the chest is open.</param>
    public void Open(float hold, Action? posed = null)
    {
        _pulse.Enabled = false;
        _animation.PlayOnce(OpenUntil, OpenSpeed, hold, () =>
        {
            _sparks.ActiveSelf = true;
            posed?.Invoke();
        });
        Object.Later(BurstAt / OpenSpeed, () =>
        {
            FeelParameters.Of(SoundNumber.Chest, VibrationPresetType.LightImpact).Play();
            _light.Play(Object.Box!.OnScreen.Centre, seconds: 2);
        }).Unscaled();
    }

    /// <summary>A box that scales about a point near the chest's base.</summary>
    static Box OnItsFoot() => new() { AnchorMin = default, AnchorMax = Vector2.One, SizeDelta = default, Pivot = new(0.5f, PivotY) };
}
