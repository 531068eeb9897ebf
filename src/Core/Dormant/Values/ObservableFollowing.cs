using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class ObservableFollowing
{
    /// <summary>A value that says when it changes, and so is not asked in between.</summary>
    public static Follower Value<T>(this Follower follower, IValueObservable<T> observable)
    {
        Action<T> heard = _ => follower.Refresh();
        return follower.Event(_ => observable.OnValueChanged += heard, _ => observable.OnValueChanged -= heard);
    }
}
