namespace Spindrift.Tests;

/// <summary>A game with nothing in it but the SDK: <c>new TestSdk().Connect&lt;IRole&gt;(standIn).Start(modules)</c>.</summary>
sealed class TestSdk : IResolver, IDisposable
{
    readonly Dictionary<Type, object> _outside = [];

    public TestSdk(Devices? devices = null)
    {
        Game = TestGame.Start(devices);
        Resolver.D = this;
        Orbisk.Settings.LoggingSettings.EnvironmentLogLevel = LogLevel.Info;
    }

    public TestGame Game { get; }

    /// <summary>The texts of all lines so far.</summary>
    public IEnumerable<string> Log => Game.Log.Select(static line => line.Text);

    /// <summary>Hands over something that lives outside, before the modules look for it.</summary>
    public TestSdk Connect<T>(T service) where T : class
    {
        Register<T>(service);
        return this;
    }

    /// <summary>Begins the start with these installers alone. It takes no frame by itself.</summary>
    public TestSdk Start(params IServiceInstaller[] installers)
    {
        Orbisk.Configure(installers);
        Orbisk.Initialize();
        return this;
    }

    /// <summary>Plays until the SDK is ready, and tells how many seconds of the game that took.</summary>
    public float Finish()
    {
        var frames = 0;
        for (; !Orbisk.IsInitialized && frames < 3600; frames++) Game.Step();
        Assert.True(Orbisk.IsInitialized, "the start comes to no end");
        return frames * TestGame.Frame;
    }

    public T? I<T>() where T : class => _outside.GetValueOrDefault(typeof(T)) as T;

    public void Register<T>(object service) where T : class => _outside[typeof(T)] = service;

    public void Dispose() => Game.Dispose();
}
