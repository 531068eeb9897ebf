/*
 * Keeps one binding per type and runs the installers that fill them. Instant installers run inside
 * AddInstaller; others wait, sorted by priority, until ProcessInstallers. Bind hands out a
 * BindInfo, which calls TakeSubscriber when it is defined, so a callback from SubscribeToBind
 * fires on definition and not on Bind itself. Resolve looks up the exact type, whereas ResolveAll
 * searches the bindings for assignable types.
 */
namespace Spindrift.PublisherSdk;

public sealed class ServiceLocator : IServiceLocator, IDisposable
{
    readonly OrderedDictionary<Type, IBinding> _dependencies = [];
    readonly Dictionary<Type, Delegate> _bindSubscribers = [];
    /// <summary>
    /// The first list remembers installers even after they ran, to refuse a second one of the same
    /// class; the other holds those still to run.
    /// </summary>
    readonly List<IServiceInstaller> _installers = [], _waiting = [];

    public IBindInfo<TType> Bind<TType>() where TType : class
    {
        if (Binding<TType>() is { } known) return known;
        var binding = new BindInfo<TType>(this);
        _dependencies.Add(typeof(TType), binding);
        return binding;
    }

    /// <summary>
    /// A later Bind makes a new binding; a BindInfo kept from before no longer feeds Resolve.
    /// </summary>
    public void UnBind<TType>() where TType : class => _dependencies.Remove(typeof(TType));

    public bool IsBound<TType>() where TType : class => _dependencies.ContainsKey(typeof(TType));

    public TType? Resolve<TType>() where TType : class => Binding<TType>()?.Resolve();

    public TType? ResolveInterface<TType>() where TType : class => ResolveAll<TType>().FirstOrDefault();

    public IEnumerable<TType> ResolveAll<TType>() where TType : class
    {
        List<IBinding> bindings = [];
        foreach (var (key, binding) in _dependencies)
            if (key.IsAssignableTo(typeof(TType))) bindings.Add(binding);
        if (bindings.Count == 0) Orbisk.Logger.LogWarning($"[ServiceLocator] No objects were bound to {typeof(TType).FullName} yet");
        // Evaluated lazily: objects are resolved while the caller enumerates, and again at each
        // enumeration, so a transient binding then makes new ones.
        return bindings.SelectMany(static binding => binding.Objects()).Cast<TType>();
    }

    /// <summary>
    /// Distinct is needed because one object can be bound under several types. A binding that holds
    /// a single object gives an empty collection, not the fallback.
    /// </summary>
    public IReadOnlyCollection<TType> ResolveMany<TType>() where TType : class =>
        Binding<TType>()?.ResolveMany() ?? [.. ResolveAll<TType>().Distinct()];

    public void AddInstaller(IServiceInstaller? serviceInstaller)
    {
        if (serviceInstaller is null)
        {
            Orbisk.Logger.LogError("Installer cannot be null.");
        }
        else if (_installers.Exists(known => known.GetType() == serviceInstaller.GetType()))
        {
            Orbisk.Logger.LogWarning("Installer already added: " + serviceInstaller.GetType().Name);
        }
        else
        {
            _installers.Add(serviceInstaller);
            // Others go after the last one of equal or earlier priority, so equals keep their
            // order. With Module and Service waiting, AnalyticsService finds index 0 and goes to
            // 1; if none qualifies, -1 + 1 puts it first.
            if (serviceInstaller.Priority == InstallerPriority.Instant) Install(serviceInstaller);
            else _waiting.Insert(_waiting.FindLastIndex(other => other.Priority <= serviceInstaller.Priority) + 1, serviceInstaller);
        }
    }

    public void RemoveInstaller<TInstaller>() where TInstaller : IServiceInstaller
    {
        _installers.RemoveAll(static installer => installer.GetType() == typeof(TInstaller));
        _waiting.RemoveAll(static installer => installer.GetType() == typeof(TInstaller));
    }

    public void SubscribeToBind<TType>(Action<IBindInfo<TType>>? bindInfoCallback) where TType : class
    {
        if (bindInfoCallback is null)
        {
            Orbisk.Logger.LogWarning("Callback cannot be null.");
            return;
        }
        if (_bindSubscribers.ContainsKey(typeof(TType)))
            Orbisk.Logger.LogError("Subscriber for type bind already added - overriding: " + typeof(TType).Name);
        _bindSubscribers[typeof(TType)] = bindInfoCallback;
    }

    /// <summary>Runs all waiting installers by priority, including those they add.</summary>
    public void ProcessInstallers()
    {
        // The head is read anew on each pass and removed before it runs, because Install may add
        // installers that belong at the front.
        while (_waiting is [var next, ..])
        {
            _waiting.RemoveAt(0);
            Orbisk.Logger.LogInfo(() => "Install " + next.GetType().Name);
            Install(next);
        }
    }

    public void Dispose() => _dependencies.Clear();

    internal Action<IBindInfo<TType>>? TakeSubscriber<TType>() where TType : class =>
        _bindSubscribers.Remove(typeof(TType), out var subscriber) ? (Action<IBindInfo<TType>>)subscriber : null;

    /// <summary>
    /// The cast holds because Bind stores under each type a BindInfo of that same type.
    /// </summary>
    BindInfo<TType>? Binding<TType>() where TType : class =>
        _dependencies.TryGetValue(typeof(TType), out var binding) ? (BindInfo<TType>)binding : null;

    /// <summary>Runs an installer. If it throws, that is logged, and the SDK starts without it.</summary>
    void Install(IServiceInstaller installer) => Events.Tell<IServiceLocator>(installer.Install, this);
}
