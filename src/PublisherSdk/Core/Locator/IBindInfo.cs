namespace Spindrift.PublisherSdk;

/// <summary>How the locator comes by the objects of one type. Each way replaces the one before it.</summary>
public interface IBindInfo<TType> where TType : class
{
    void AsSingleton<TConcreteType>(bool lazyInitiate = true) where TConcreteType : TType, new();

    void AsTransient<TConcreteType>() where TConcreteType : TType, new();

    /// <summary>Asked at every resolve.</summary>
    void FromMethod(Func<TType?> getter);

    void FromInstance(TType instance);

    /// <summary>One more of many. Throws for a binding that has a single object.</summary>
    void AddInstance(TType instance);

    TType? Resolve();

    IReadOnlyCollection<TType> ResolveMany();
}
