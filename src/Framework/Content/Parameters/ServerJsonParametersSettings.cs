namespace Spindrift.Framework;

/// <summary>One document: what features call it, and how it is kept.</summary>
public sealed class ServerJsonParametersSettings
{
    public required string type;

    /// <summary>The same in the package, in the sandbox and on the content server.</summary>
    public required string filename;

    /// <summary>Of the packaged file. When it has risen, that file replaces the player's copy once.</summary>
    public int version;

    public string overridesKey = "overrides";

    public bool updateFromServer = true;

    /// <summary>The packaged file counts at every load, whatever the versions.</summary>
    public bool forceBundleVersion;

    public bool isActive = true;
}

/// <summary>The documents of the game. A feature that has one of its own adds it while it declares itself.</summary>
public sealed class ServerJsonParametersSettingsCollection
{
    public List<ServerJsonParametersSettings> settings = [];

    public static ServerJsonParametersSettingsCollection Instance => Game.Shared<ServerJsonParametersSettingsCollection>();

    /// <summary>The document that the build joins from content/parameters/TYPE.</summary>
    public void Add(string type, int version) => settings.Add(new() { type = type, filename = type + ".json", version = version });
}

/// <summary>For people to read. The versions that decide are those of the <see cref="ServerJsonParametersSettings"/>.</summary>
public sealed class GameParametersVersion : SingletonDatasheet<GameParametersVersion>
{
    public int Version = 1;
}
