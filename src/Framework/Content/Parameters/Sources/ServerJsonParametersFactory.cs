namespace Spindrift.Framework;

public interface IServerJsonParametersFactory
{
    /// <summary>Without settings, a source that has no document.</summary>
    ServerJsonParameters Create(ServerJsonParametersSettings? settings);
}

public interface IGameParametersCollectionFactory
{
    /// <summary>What a source shows of a document that it has just read; null when it could read none.</summary>
    GameParametersCollection Create(string type, JSONNode? json);
}

/// <summary>Makes sources that keep their documents in files.</summary>
/// <param name="collections">Null: documents are shown as they are.</param>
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

    /// <summary>Only a build that has a server may have the document from there.</summary>
    static void Complain(string file, string loss)
    {
        if (CustomBuildSettings.Instance.offlineBuild) FileFaults.TellInstalled(file, loss);
        else FileFaults.TellServers(file, loss);
    }
}
