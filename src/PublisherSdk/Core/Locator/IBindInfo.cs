namespace Spindrift.PublisherSdk;

/// <summary>Defines how the locator gets objects of one type. Each call replaces the previous definition.</summary>
public interface IBindInfo<TType> where TType : class
{
    void AsSingleton<TConcreteType>(bool lazyInitiate = true) where TConcreteType : TType, new();

    void AsTransient<TConcreteType>() where TConcreteType : TType, new();

    /// <summary>Binds a method that is called at every resolve.</summary>
    void FromMethod(Func<TType?> getter);

    void FromInstance(TType instance);

    /// <summary>Adds one of several instances. Throws if the binding has a single object.</summary>
    void AddInstance(TType instance);

    TType? Resolve();

    IReadOnlyCollection<TType> ResolveMany();
}
