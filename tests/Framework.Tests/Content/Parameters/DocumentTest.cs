using System.Text;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>One device with a package of its own, a server, and launches of a game that has the parameters and nothing else.</summary>
public abstract class DocumentTest : IDisposable, IFocusGroupProvider
{
    protected const string Name = "parameters.json";

    private protected readonly TestStudio Studio = new();
    readonly string _package = Directory.CreateTempSubdirectory().FullName;

    public event Action<IFocusGroupProvider>? FocusGroupUpdated;

    public bool Initialized => true;

    public string FocusGroupId { get; private set; } = "1";

    private protected TestGame Game { get; private set; } = null!;

    protected IStorage Device { get; set; } = new MemoryStorage();

    protected static GameParameters Parameters => Resolver.Need<GameParameters>();

    /// <summary>What most of these documents are told apart by.</summary>
    protected static string From => Parameters.Data.GetString("from", "code");

    /// <summary>What <see cref="From"/> was at each change event of this launch.</summary>
    protected List<string> Told { get; } = [];

    protected static string Document(string from) => $$"""{"from":"{{from}}","more":{"a":1,"b":2,"c":3} }""";

    protected void Pack(string text, string name = Name) => File.WriteAllText(Path.Combine(_package, name), text);

    protected string Publish(string text, string name = Name) => Studio.Publish(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Ends the game that runs, and starts another that has no features yet.</summary>
    protected void Begin(bool isOnline)
    {
        Game?.Dispose();
        FocusGroupUpdated = null;
        Told.Clear();
        Game = Studio.Start(Device);
        ((PlainMachine)Game.Game.Devices.Machine).PackagedFolder = _package;
        CustomBuildSettings.Instance.offlineBuild = !isOnline;
        Resolver.D = new DIResolver();
    }

    /// <summary>Plays until the parameters are loaded, and returns how many real seconds that took.</summary>
    /// <param name="error">What the launch is expected to complain of.</param>
    protected double Launch(bool isOnline = true, int version = 1, string? error = null, bool hasRemote = false)
    {
        Begin(isOnline);
        if (error != null)
        {
            Game.Expect(error);
            Game.Allow($"The server's {Name} is damaged");      // what players are told of it
        }
        if (hasRemote) Services.Add<IFirebaseRemoteConfig>(new StudioRemoteConfig());
        Services.Add<IFocusGroupProvider>(this);
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.Parameters, version);
        new ParametersFeature().Init();
        Parameters.OnChanged += () => Told.Add(From);
        Until(() => Parameters.IsLoaded);
        return Time.Real;
    }

    protected void MoveTo(string group)
    {
        FocusGroupId = group;
        FocusGroupUpdated?.Invoke(this);
    }

    protected void Until(Func<bool> condition) => Studio.Until(Game, condition);

    protected void Play(float seconds = 0) => Studio.Play(Game, seconds);

    public void Dispose()
    {
        using (Studio) Game?.Dispose();
        Directory.Delete(_package, recursive: true);
        GC.SuppressFinalize(this);
    }
}
