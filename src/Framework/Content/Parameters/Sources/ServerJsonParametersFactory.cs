namespace Spindrift.Framework;

public interface IServerJsonParametersFactory
{
    /// <summary>Creates a source. Without settings it has no document.</summary>
    ServerJsonParameters Create(ServerJsonParametersSettings? settings);
}

public interface IGameParametersCollectionFactory
{
    /// <summary>Wraps a document that was just read; null if there was none.</summary>
    GameParametersCollection Create(string type, JSONNode? json);
}

/// <summary>Creates sources that store their documents in files.</summary>
/// <param name="collections">Wraps the documents; null to show them unchanged.</param>
public sealed class ServerJsonParametersFactory(IGameParametersCollectionFactory? collections = null)
    : IServerJsonParametersFactory, IGameParametersCollectionFactory
{
    public ServerJsonParameters Create(ServerJsonParametersSettings? settings) => settings is null
        ? new EmptyServerJsonParameters()
        : new FileServerJsonParameters(new ServerJsonParametersConstructorSettings(
            settings.type, settings.filename, settings.version, settings.overridesKey, settings.updateFromServer,
            settings.forceBundleVersion, collections ?? this));

    public GameParametersCollection Create(string type, JSONNode? json) => new(json)
    {
        Misfit = key => Complain(type + ".json", $"its \"{key}\" does not count"),
    };

    /// <summary>
    /// Reports a file that cannot be read: as damaged on this device in an offline build, otherwise as a possible fault of the server.
    /// </summary>
    static void Complain(string file, string loss)
    {
        if (CustomBuildSettings.Instance.offlineBuild) FileFaults.TellInstalled(file, loss);
        else FileFaults.TellServers(file, loss);
    }
}
