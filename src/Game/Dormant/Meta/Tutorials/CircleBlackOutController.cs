using System.Numerics;
using Spindrift.Meta;

namespace Spindrift.Dormant;

/// <summary>Darkens the screen except for a circle, which closes in on an object or opens from it.</summary>
public sealed class CircleBlackOutController : Component
{
    /// <summary>Width of the circle at scale 1.</summary>
    const float Unit = 160;

    sealed class Shared
    {
        public CircleBlackOutController? Instance;
    }

    public float forwardDuration = 0.35f, reverseDuration = 0.35f, largeScale = 50, smallScale = 0.1f;
    public Curve curveForward = Curve.Line(0, 1), curveReverse = Curve.Line(0, 1);

    readonly Spotlight _spotlight = new() { Darkness = 1 };
    Action? callback;

    public CircleBlackOutController()
    {
        spriteMask.Box!.SizeDelta = new Vector2(Unit);
        this.In(Box.Fill(), _spotlight.Object);
        _spotlight.Object.ActiveSelf = false;
    }

    /// <summary>The scene's instance, created on first use.</summary>
    public static CircleBlackOutController LoadedInstance
    {
        get
        {
            var shared = Game.Shared<Shared>();
            if (shared.Instance.Live() is { } known) return known;
            var made = shared.Instance = new CircleBlackOutController();
            Game.Current.Root.Add(made.Object.With(new Canvas { Order = 40 }));
            return made;
        }
    }

    public SceneObject spriteMask => _spotlight.Shape;

    public void PlayForward(Action? callback, SceneObject? targetObject) =>
        Play(Scale(largeScale, smallScale, forwardDuration, curveForward), SoundNames.CircleBlackOutOpen, callback, targetObject);

    public void PlayReverse(Action? callback, SceneObject? targetObject) =>
        Play(Scale(smallScale, largeScale, reverseDuration, curveReverse), SoundNames.CircleBlackOutClose, callback, targetObject);

    /// <summary>Moves the circle to a target, or to the nearest point on screen. Without a target it moves to the middle.</summary>
    public void FocusOnTarget(SceneObject? targetObject)
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        var pixel = (targetObject.Live() is { } target ? TutorialTargets.PixelOf(target) : null) ?? screen / 2;
        spriteMask.Box!.Place = Object.Box!.FromScreen(Vector2.Clamp(pixel, Vector2.Zero, screen)) - Object.Box.Rect.Centre ?? default;
    }

    public void OnFinished()
    {
        (var done, callback) = (callback, null);
        Events.Tell(done);
    }

    void Play(IEnumerator steps, string sound, Action? done, SceneObject? target)
    {
        StopRoutines();
        OnFinished();
        (callback, _spotlight.Object.ActiveSelf) = (done, true);
        FocusOnTarget(target);
        AudioManager.Instance?.SoundController.Play(sound);
        Run(steps);
    }

    IEnumerator Scale(float from, float to, float duration, Curve curve)
    {
        spriteMask.Scale = new Vector3(from, from, 1);
        for (var progress = 0f; progress < duration;)
        {
            yield return null;
            progress += Time.Delta;
            var scale = MathF.Truncate(float.Lerp(from, to, curve.At(MathF.Min(progress / duration, 1))));
            spriteMask.Scale = new Vector3(scale, scale, 1);
        }
        _spotlight.Object.ActiveSelf = to < from;       // even when fully open it would block all touches
        OnFinished();
    }
}
