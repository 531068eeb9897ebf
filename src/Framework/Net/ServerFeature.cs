namespace Spindrift.Framework;

/// <summary>The game server: its clients and the login. An offline build gets neither, only the preferences' copy on the device.</summary>
public sealed class ServerFeature : Feature
{
    /// <summary>How long the start waits for the login, which goes on behind the game when it takes longer.</summary>
    public const float LoginSeconds = 3;

    public override void Init()
    {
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
        while (session.CurrentSessionState == SessionState.Opening && network.Now < until) yield return null;
    }
}
