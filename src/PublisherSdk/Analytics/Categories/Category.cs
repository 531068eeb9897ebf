namespace Spindrift.PublisherSdk;

/// <summary>Tells every back end that reports one kind of events, in the order of their installers.</summary>
abstract class Category<TBackEnd> where TBackEnd : class
{
    protected void Each(Action<TBackEnd> tell) => Each<TBackEnd>(tell);

    /// <summary>One that throws is logged, and harms neither the others nor whoever reports.</summary>
    protected void Each<T>(Action<T> tell) where T : class
    {
        // Where no back end is bound the locator offers whatever is of that kind, which is this service.
        foreach (var backEnd in Orbisk.ServiceLocator.ResolveMany<T>())
            if (!ReferenceEquals(backEnd, this)) Events.Tell(tell, backEnd);
    }
}

/// <summary>The back ends of each ad type.</summary>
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
