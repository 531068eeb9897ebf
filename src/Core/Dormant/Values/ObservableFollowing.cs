using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class ObservableFollowing
{
    /// <summary>Watches a value that reports its changes, so that it need not be read in every frame.</summary>
    public static Follower Value<T>(this Follower follower, IValueObservable<T> observable)
    {
        Action<T> heard = _ => follower.Refresh();
        return follower.Event(_ => observable.OnValueChanged += heard, _ => observable.OnValueChanged -= heard);
    }
}
