using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Reports when two fingers move apart or together.</summary>
public sealed class ScaleGesture : Component
{
    const float ZoomIn = 1.1f, ZoomOut = 0.9f;

    public interface ScaleGestureListener
    {
        /// <summary>Called in every frame with two fingers. More than 1 means that they move apart.</summary>
        void onScale(float s);
    }

    readonly List<ScaleGestureListener> _listeners = [];

    /// <summary>Adds a listener. One that is added twice is called twice.</summary>
    public void addScaleGestureListener(ScaleGestureListener? l)
    {
        if (l != null) _listeners.Add(l);
    }

    /// <summary>Zooms in by one step, for buttons and keys.</summary>
    public void zoomIn() => Tell(ZoomIn);

    public void zoomOut() => Tell(ZoomOut);

    protected override void Update()
    {
        if (Input.Touches is not [var a, var b]) return;
        var before = Vector2.Distance(a.At - a.Moved, b.At - b.Moved);
        if (before > 0) Tell(Vector2.Distance(a.At, b.At) / before);
    }

    void Tell(float s)
    {
        foreach (var listener in _listeners)
            if (Life.Alive(listener)) listener.onScale(s);
    }
}
