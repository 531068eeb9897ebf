namespace Spindrift.Framework;

/// <summary>
/// Creates the clients of the game server, and logs in. An offline build has only the local copy of the server-side preferences.
/// </summary>
public sealed class ServerFeature : Feature
{
    /// <summary>Seconds that the start waits for the login, which then continues in the background.</summary>
    public const float LoginSeconds = 3;

    /// <summary>
    /// Total seconds that the start waits for parameters, login and remote config, so that an unresponsive server delays it only once.
    /// </summary>
    public const float StartSeconds = FileServerJsonParameters.Patience + 0.5f;

    sealed class Start
    {
        public double Ends = double.PositiveInfinity;
    }

    /// <summary>Whether the start has used up its <see cref="StartSeconds"/>.</summary>
    public static bool HasWaitedEnough => Game.Current.Devices.Network.Now >= Game.Shared<Start>().Ends;

    public override void Init()
    {
        Game.Shared<Start>().Ends = Game.Current.Devices.Network.Now + StartSeconds;
        if (CustomBuildSettings.Instance is { offlineBuild: false, Servers.serverUrl: { Length: > 0 } host })
        {
            Services.Add<BaseServerApiManager>(new TemplateServerApiManager(host));
            Services.Add<IMergeDirectionProvider>(new MergeDirectionProviderByRank());
            Saving.Now();       // before a login, or a crash could lose the id that the server already knows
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
