using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Reports when a single finger drags the world. A second finger ends the drag.</summary>
public sealed class ScrollGesture : Component
{
    const int None = -1;

    /// <summary>The movement in pixels that is ignored, since no finger is quite still.</summary>
    const float Slack = 1;

    public interface ScrollGestureListener
    {
        /// <summary>Called with the distance in the world that the finger has moved since the last frame.</summary>
        void onMove(Vector2 d);

        /// <summary>Called when the finger is lifted while it moves.</summary>
        void onThrow(Vector2 d);
    }

    readonly List<ScrollGestureListener> _listeners = [];
    Vector2 _lastTouchPos;
    int _fingerId = None;

    /// <summary>Adds a listener. One that is added twice is called twice.</summary>
    public void addScrollGestureListener(ScrollGestureListener? l)
    {
        if (l != null) _listeners.Add(l);
    }

    protected override void Update()
    {
        if (Input.Touches is not [var touch])
        {
            _fingerId = None;
            return;
        }
        if (touch.Finger != _fingerId)
        {
            _fingerId = touch.Phase == TouchPhase.Began ? touch.Finger : None;
            _lastTouchPos = touch.At;
            return;
        }
        if (touch.Phase is not (TouchPhase.Moved or TouchPhase.Ended)) return;
        var isThrown = touch.Phase == TouchPhase.Ended;
        if (Vector2.Distance(touch.At, _lastTouchPos) > Slack && Camera.Main is { } camera)
        {
            var way = camera.ScreenToWorld(new(touch.At, 0)) - camera.ScreenToWorld(new(_lastTouchPos, 0));
            Tell(new Vector2(way.X, way.Y), isThrown);
        }
        _lastTouchPos = touch.At;
        if (isThrown) _fingerId = None;
    }

    void Tell(Vector2 way, bool isThrown)
    {
        foreach (var listener in _listeners)
        {
            if (!Life.Alive(listener)) continue;
            if (isThrown) listener.onThrow(way);
            else listener.onMove(way);
        }
    }
}
