namespace Spindrift.PublisherSdk;

/// <summary>The publisher's SDK in the running game: access to its parts, and its start.</summary>
public static class Orbisk
{
    public const string SDK_VERSION = "2.18.0";

    public const float InitializationProgressBeforeModulesInit = 0.1f;

    sealed class State
    {
        public ServiceLocator? Locator;
        public ILogger? Logger;
        public InitObserver? Observer;
        public SceneObject? SceneNode;
        public bool IsInitializationInvoked, IsInitialized;
        public float Progress;
        public int Questions;
        public Action? InstanceCreated, Started, Initialized, ConsentChanged;
        public Action<float>? Progressed;
        public Action<ModuleType>? ModuleInitialized;
    }

    /// <summary>Raised when the locator and the core services are available.</summary>
    public static event Action? OnInstanceCreated { add => Own.InstanceCreated += value; remove => Own.InstanceCreated -= value; }

    public static event Action? OnInitializationStarted { add => Own.Started += value; remove => Own.Started -= value; }

    public static event Action? OnInitialized { add => Own.Initialized += value; remove => Own.Initialized -= value; }

    public static event Action<float>? InitializationProgress { add => Own.Progressed += value; remove => Own.Progressed -= value; }

    public static event Action<ModuleType>? ModuleInitialized
    {
        add => Own.ModuleInitialized += value;
        remove => Own.ModuleInitialized -= value;
    }

    /// <summary>Raised when <see cref="Consent"/> may have changed.</summary>
    public static event Action? ConsentChanged { add => Own.ConsentChanged += value; remove => Own.ConsentChanged -= value; }

    public static bool IsInitialized => Own.IsInitialized;

    /// <summary>The progress of the start, from 0 to 1.</summary>
    public static float CurrentInitializationProgress
    {
        get => Own.Progress;
        private set => Events.Tell(Own.Progressed, Own.Progress = value);
    }

    /// <summary>Whether a window waits for the player during the start. Time limits should pause meanwhile.</summary>
    public static bool IsWaitingForPlayer => Own.Questions > 0;

    /// <summary>
    /// What the player allows outside services to do: everything where no law asks for consent, otherwise what they answered, and nothing
    /// until then. It is known once <see cref="ModuleType.PrivacyPolicy"/> has initialised.
    /// </summary>
    public static Consent Consent => ServiceLocator.Resolve<IConsentManager>()?.Consent ?? Consent.All;

    public static IServiceLocator ServiceLocator => Own.Locator ?? MakeLocator();

    public static Settings Settings => Settings.Instance;

    public static ILogger Logger => Own.Logger ??= new Logger(Settings.LoggingSettings.CurrentLogLevel);

    public static Configuration Configuration => Game.Shared<Configuration>();

    public static ICoroutineRunner Runner => ServiceLocator.Resolve<ICoroutineRunner>()!;

    public static IUserIdStorage UserIdStorage => ServiceLocator.Resolve<IUserIdStorage>()!;

    public static IWebPresenter WebPresenter => ServiceLocator.Resolve<IWebPresenter>()!;

    public static IModulesInitializer ModulesInitializer => ServiceLocator.Resolve<IModulesInitializer>()!;

    /// <summary>The scene object that holds the SDK's components. It survives scene changes.</summary>
    public static SceneObject SceneNode
    {
        get
        {
            if (Own.SceneNode.Live() is { } node) return node;
            Game.Current.Root.Add(node = Own.SceneNode = new SceneObject("Orbisk") { OutlivesScenes = true });
            return node;
        }
    }

    static State Own => Game.Shared<State>();

    /// <summary>Sets the SDK's installers before it starts: the <see cref="ModuleList"/>, or a selection in tests.</summary>
    public static void Configure(params IEnumerable<IServiceInstaller> installers)
    {
        foreach (var installer in installers) ServiceLocator.AddInstaller(installer);
    }

    /// <summary>Starts the SDK. It is ready on return unless a module has to wait for something.</summary>
    public static void Initialize() => Runner.Run(InitializeEnumerator());

    /// <summary>Starts the SDK, or joins a start in progress, and ends when it is ready.</summary>
    public static IEnumerator InitializeEnumerator()
    {
        if (IsInitialized) Logger.LogWarning("Orbisk already initialized");
        else if (Own.IsInitializationInvoked) Logger.LogWarning("Orbisk initialization has already begun");
        else yield return Runner.Run(Start());
        while (!IsInitialized) yield return null;
    }

    public static void InvokeAfterInitialize(Action action)
    {
        if (IsInitialized) action();
        else OnInitialized += action;
    }

    /// <summary>The only component of that class on the <see cref="SceneNode"/>, created on first use.</summary>
    internal static T Carried<T>() where T : Component, new() => SceneNode.Get<T>() ?? SceneNode.AddNew<T>();

    internal static IEnumerator WaitForPlayer(Func<bool> hasAnswered)
    {
        var own = Own;
        own.Questions++;
        try
        {
            yield return Wait.Until(hasAnswered);
        }
        finally
        {
            own.Questions--;
        }
    }

    internal static void TellOfConsent() => Events.Tell(Own.ConsentChanged);

    static ServiceLocator MakeLocator()
    {
        var locator = Own.Locator = new ServiceLocator();
        Logger.LogInfo("Start OrbiskSDK initialization");
        locator.AddInstaller(new CoreInstaller(Own.Observer = new InitObserver()));
        TellOnce(ref Own.InstanceCreated);
        return locator;
    }

    static IEnumerator Start()
    {
        const float Before = InitializationProgressBeforeModulesInit;
        var own = Own;
        own.IsInitializationInvoked = true;
        TellOnce(ref own.Started);
        own.Locator!.ProcessInstallers();
        own.Observer!.SetModuleInitTime(ModuleType.Core, 0);
        CurrentInitializationProgress = Before;

        var modules = ModulesInitializer;
        modules.OnModuleInitialized += module => Events.Tell(own.ModuleInitialized, module);
        modules.ModuleInitializationProgress += static part => CurrentInitializationProgress = Before + part * (1 - Before);
        yield return modules.InitializeAllModules();

        CurrentInitializationProgress = 1;
        own.Observer.InitCompleted();
        own.IsInitialized = true;
        TellOnce(ref own.Initialized);
    }

    static void TellOnce(ref Action? listeners) => Events.Tell(Interlocked.Exchange(ref listeners, null));
}

/// <summary>Modules add their configuration methods to this class as extensions.</summary>
public sealed class Configuration;
