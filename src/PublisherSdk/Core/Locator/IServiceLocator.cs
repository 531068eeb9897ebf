namespace Spindrift.PublisherSdk;

/// <summary>Where the parts of the SDK find each other. Misuse is logged and answered with nothing. Main thread.</summary>
public interface IServiceLocator
{
    /// <summary>The binding of that type; a new one is empty.</summary>
    IBindInfo<TType> Bind<TType>() where TType : class;

    void UnBind<TType>() where TType : class;

    bool IsBound<TType>() where TType : class;

    /// <summary>Null, and no complaint, for what is not bound.</summary>
    TType? Resolve<TType>() where TType : class;

    /// <summary>The first of <see cref="ResolveAll"/>.</summary>
    TType? ResolveInterface<TType>() where TType : class;

    /// <summary>Whatever is bound under that type or one derived from it, oldest binding first. Warns when there is nothing.</summary>
    IEnumerable<TType> ResolveAll<TType>() where TType : class;

    /// <summary>The instances that were added under that very type; without such a binding, <see cref="ResolveAll"/>.</summary>
    IReadOnlyCollection<TType> ResolveMany<TType>() where TType : class;

    /// <summary>One of priority <see cref="InstallerPriority.Instant"/> installs now, any other when the SDK starts.</summary>
    void AddInstaller(IServiceInstaller serviceInstaller);

    /// <summary>What it has bound already stays.</summary>
    void RemoveInstaller<TInstaller>() where TInstaller : IServiceInstaller;

    /// <summary>Told once, when the type is bound next. A type has one subscriber.</summary>
    void SubscribeToBind<TType>(Action<IBindInfo<TType>> bindInfoCallback) where TType : class;
}

/// <summary>Hears of the locator right after that has made it.</summary>
public interface IResolvable
{
    void ResolveDependencies(IServiceLocator serviceLocator);
}
