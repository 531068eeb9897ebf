namespace Spindrift.PublisherSdk;

/// <summary>Forwards one kind of events to every back end that reports it, in the order of their installers.</summary>
abstract class Category<TBackEnd> where TBackEnd : class
{
    protected void Each(Action<TBackEnd> tell) => Each<TBackEnd>(tell);

    /// <summary>Calls every back end. One that throws is logged, and affects neither the others nor the caller.</summary>
    protected void Each<T>(Action<T> tell) where T : class
    {
        // Where no back end is bound, the locator returns every object of that kind, which would be this service itself.
        foreach (var backEnd in Orbisk.ServiceLocator.ResolveMany<T>())
            if (!ReferenceEquals(backEnd, this)) Events.Tell(tell, backEnd);
    }
}

sealed class ByAdType<TBackEnd>
{
    readonly List<(AdType Type, TBackEnd BackEnd)> _all = [];

    public void Add(TBackEnd backEnd, AdType adType)
    {
        if (!_all.Contains((adType, backEnd))) _all.Add((adType, backEnd));
    }

    public void Each(AdType adType, Action<TBackEnd> tell)
    {
        foreach (var (type, backEnd) in _all)
            if (type == adType) Events.Tell(tell, backEnd);
    }
}
