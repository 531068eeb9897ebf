namespace Spindrift.Framework;

/// <summary>The game server: its clients and the login. An offline build gets neither, only the preferences' copy on the device.</summary>
public sealed class ServerFeature : Feature
{
    /// <summary>How long the start waits for the login, which goes on behind the game when it takes longer.</summary>
    public const float LoginSeconds = 3;

    /// <summary>For documents, login and remote config together: servers that have let one wait run out get no second one.</summary>
    public const float StartSeconds = FileServerJsonParameters.Patience + 0.5f;

    sealed class Start
    {
        public double Ends = double.PositiveInfinity;
    }

    /// <summary>The start has used up its <see cref="StartSeconds"/>.</summary>
    public static bool HasWaitedEnough => Game.Current.Devices.Network.Now >= Game.Shared<Start>().Ends;

    public override void Init()
    {
        Game.Shared<Start>().Ends = Game.Current.Devices.Network.Now + StartSeconds;
        if (CustomBuildSettings.Instance is { offlineBuild: false, Servers.serverUrl: { Length: > 0 } host })
        {
            Services.Add<BaseServerApiManager>(new TemplateServerApiManager(host));
            Services.Add<IMergeDirectionProvider>(new MergeDirectionProviderByRank());
            Saving.Now();       // the server must never know a device under an id that a kill makes it forget
        }
        Services.Add(new ServerSidePrefs(
            BaseServerApiManager.Find<IAuthorizationServerApi>(), BaseServerApiManager.Find<ServerSidePrefsServerApi>()));
    }

    public override IEnumerator? LoadPlayer() =>
        BaseServerApiManager.Find<IAuthorizationServerApi>() is { } session ? LogIn(session) : null;

    static IEnumerator LogIn(IAuthorizationServerApi session)
    {
        var network = Game.Current.Devices.Network;
        var until = network.Now + LoginSeconds;
        if (session.CurrentSessionState == SessionState.Closed) session.Login(automatic: false);
        while (session.CurrentSessionState == SessionState.Opening && network.Now < until && !HasWaitedEnough) yield return null;
    }
}
