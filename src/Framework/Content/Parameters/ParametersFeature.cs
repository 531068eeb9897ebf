namespace Spindrift.Framework;

/// <summary>
/// The parameter documents that tune the game, and the remote config that overrides them. A value comes from the remote config, else from
/// the player's focus group, else from the document, else from the default in the code.
/// </summary>
public sealed class ParametersFeature : Feature
{
    /// <summary>
    /// Version of the packaged "parameters". Increase it with a change that must also reach players without a connection to the server.
    /// </summary>
    const int Version = 1;

    public override void Declare(Scenes scenes) =>
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.Parameters, Version);

    public override void Init()
    {
        var remote = Services.Add<IRemoteConfig>(new FirebaseRemoteConfigAdapter(Resolver.Find<IFirebaseRemoteConfig>()));
        var collections = Resolver.Find<IGameParametersCollectionFactory>() ?? new ServerJsonParametersFactory();
        var settings = new ServerJsonParametersManagerSettings
        {
            defautType = ServerParameterTypes.Parameters,
            focusGroupProvider = Resolver.Need<IFocusGroupProvider>(),
            factory = new RemoteConfigPatcher(remote, collections),
        };
        Services.Add(new ServerJsonParametersManager(settings, ServerJsonParametersSettingsCollection.Instance.settings));
        Services.Add<IGameParameters>(Services.Add(new GameParameters(ServerParameterTypes.Parameters)));
    }

    public override IEnumerator LoadParameters()
    {
        while (!Resolver.Need<ServerJsonParametersManager>().IsLoaded) yield return null;
    }

    public override void AfterParameters() => Services.Add(new QuitOnPossibleANR());
}
