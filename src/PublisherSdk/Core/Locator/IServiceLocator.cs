namespace Spindrift.PublisherSdk;

/// <summary>Connects the parts of the SDK with each other. Misuse is logged and returns null. Use it on the main thread.</summary>
public interface IServiceLocator
{
    /// <summary>The binding of the type. One that did not exist is created empty.</summary>
    IBindInfo<TType> Bind<TType>() where TType : class;

    void UnBind<TType>() where TType : class;

    bool IsBound<TType>() where TType : class;

    /// <summary>Returns the bound object; null, without a warning, if the type is not bound.</summary>
    TType? Resolve<TType>() where TType : class;

    /// <summary>Returns the first result of <see cref="ResolveAll"/>.</summary>
    TType? ResolveInterface<TType>() where TType : class;

    /// <summary>Returns everything bound as this type or a derived one, oldest binding first. Warns if there is nothing.</summary>
    IEnumerable<TType> ResolveAll<TType>() where TType : class;

    /// <summary>Returns the instances added for exactly this type; if it has no binding, the same as <see cref="ResolveAll"/>.</summary>
    IReadOnlyCollection<TType> ResolveMany<TType>() where TType : class;

    /// <summary>
    /// Adds an installer. With priority <see cref="InstallerPriority.Instant"/> it installs now, otherwise when the SDK starts.
    /// </summary>
    void AddInstaller(IServiceInstaller serviceInstaller);

    /// <summary>Removes an installer. What it has already bound stays.</summary>
    void RemoveInstaller<TInstaller>() where TInstaller : IServiceInstaller;

    /// <summary>Calls back once, when the type is bound next. Each type has one subscriber at most.</summary>
    void SubscribeToBind<TType>(Action<IBindInfo<TType>> bindInfoCallback) where TType : class;
}

/// <summary>A service that receives the locator right after being created by it.</summary>
public interface IResolvable
{
    void ResolveDependencies(IServiceLocator serviceLocator);
}
