/*
 * Holds how the locator gets objects of TType: either one function for a single object or a list
 * of added instances. A new definition goes through Define, which replaces the whole previous one
 * and then tells the waiting subscriber. Resolve and ResolveMany read what it left, and log an
 * error if the other kind, or nothing, is defined.
 */
namespace Spindrift.PublisherSdk;

sealed class BindInfo<TType>(ServiceLocator locator) : IBindInfo<TType>, IBinding where TType : class
{
    Func<TType?>? _single;
    List<TType>? _many;
    Type? _singletonOf;
    string _strategy = "";

    static string Name => typeof(TType).Name;

    public void AsSingleton<TConcreteType>(bool lazyInitiate = true) where TConcreteType : TType, new()
    {
        // Repeating the same class keeps the existing object; another class replaces the
        // definition.
        if (_singletonOf == typeof(TConcreteType))
        {
            Orbisk.Logger.LogError("Singleton already registered for " + typeof(TConcreteType).Name);
            return;
        }
        TType? singleton = null;
        // Made before Define, so a bind subscriber finds the eager object ready.
        if (!lazyInitiate) Get();
        Define("SingletonResolveStrategy", Get, singletonOf: typeof(TConcreteType));

        // Stored before its own dependencies are resolved, so that two services may need each other.
        TType Get() => singleton ?? Introduce(singleton = new TConcreteType());
    }

    public void AsTransient<TConcreteType>() where TConcreteType : TType, new() =>
        Define("TransientResolveStrategy", () => Introduce(new TConcreteType()));

    public void FromMethod(Func<TType?> getter) => Define("MethodResolveStrategy", getter);

    public void FromInstance(TType instance) => Define("InstanceResolveStrategy", () => instance);

    public void AddInstance(TType instance)
    {
        if (_single != null) throw new InvalidCastException($"{Name} is bound to a single object");
        // Only the first instance goes through Define and reaches a subscriber; later ones join
        // the list, and one equal to a member is skipped.
        if (_many is null) Define("MultipleInstancesResolveStrategy", single: null, many: [instance]);
        else if (!_many.Contains(instance)) _many.Add(instance);
    }

    public TType? Resolve()
    {
        if (_single != null) return _single();
        Complain("No option to resolve single instance for");
        return null;
    }

    public IReadOnlyCollection<TType> ResolveMany()
    {
        // This is the live list, so later AddInstance calls show in it.
        if (_many != null) return _many;
        Complain("No option for resolve many for");
        return [];
    }

    IEnumerable<object> IBinding.Objects() => _many ?? (Resolve() is { } single ? [single] : []);

    void Complain(string noOption) =>
        Orbisk.Logger.LogError(
            _strategy == "" ? "[ServiceLocator] No resolve strategy was presented for " + Name : $"{noOption} {Name} {_strategy}");

    /// <summary>
    /// Called just for objects made here; those from FromMethod or FromInstance do not receive the
    /// locator from the binding.
    /// </summary>
    TType Introduce(TType made)
    {
        (made as IResolvable)?.ResolveDependencies(locator);
        return made;
    }

    void Define(string strategy, Func<TType?>? single, List<TType>? many = null, Type? singletonOf = null)
    {
        (_strategy, _single, _many, _singletonOf) = (strategy, single, many, singletonOf);
        // Told last, when the fields are set, so the subscriber can resolve at once.
        Events.Tell(locator.TakeSubscriber<TType>(), this);
    }
}

interface IBinding
{
    IEnumerable<object> Objects();
}
