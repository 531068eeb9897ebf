namespace Spindrift.Framework;

/// <summary>Describes a parameter document: its name for features, and how it is stored.</summary>
public sealed class ServerJsonParametersSettings
{
    public required string type;

    /// <summary>The file's name in the package, on the device and on the content server.</summary>
    public required string filename;

    /// <summary>Version of the packaged file. When it increases, the file replaces the player's copy once.</summary>
    public int version;

    public string overridesKey = "overrides";

    public bool updateFromServer = true;

    /// <summary>Always reads the packaged file, whatever the versions.</summary>
    public bool forceBundleVersion;

    public bool isActive = true;
}

/// <summary>The game's parameter documents. A feature with its own document adds it in its declaration.</summary>
public sealed class ServerJsonParametersSettingsCollection
{
    public List<ServerJsonParametersSettings> settings = [];

    public static ServerJsonParametersSettingsCollection Instance => Game.Shared<ServerJsonParametersSettingsCollection>();

    /// <summary>Adds the document that the build joins from the files in content/parameters/TYPE.</summary>
    public void Add(string type, int version) => settings.Add(new() { type = type, filename = type + ".json", version = version });
}
