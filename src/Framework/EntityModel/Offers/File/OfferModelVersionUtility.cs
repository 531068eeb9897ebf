namespace Spindrift.Framework;

/// <summary>Reads "offers.json". A file counts whole or not at all; what is wrong with it is logged.</summary>
public static class OfferModelVersionUtility
{
    const string VersionKey = "offers_version";

    /// <summary>Of the packaged file that was copied last; -1 before the first.</summary>
    public static int CurrentOffersFileVersion { get => Preferences.GetInt(VersionKey, -1); set => Preferences.Set(VersionKey, value); }

    static PackagedFile File => new(DBFileNames.OffersJson, DatabaseVersions.Instance!.OffersVersion, VersionKey);

    /// <summary>Brings the working copy up to date first. Where that fails the packaged file is read; null when that fails too.</summary>
    public static void ReadFromSandBox(Action<string?> onRead) => File.Update(fault =>
    {
        if (fault != null) LogError("Failed to copy offers json to sandbox");
        File.Read(onRead);
    });

    public static void CopyToSandBox(Action<bool> onCopied)
    {
        File.MarkOutdated();
        File.Update(fault => onCopied(fault is null));
    }

    public static OfferModel[]? FromJson(string text) => StrictJson.Read(text) is { } json ? FromJson(json) : Fail("Failed to parse json");

    public static OfferModel[]? FromJson(JSONNode json) => json.GetInt("ver", 0) switch
    {
        0 => Fail("json doesnt have version"),
        _ when JSON.IsNull(json, "data") => Fail("json doesnt have data"),
        1 => new OffersJsonParser_v1().JsonToModelsArray(json["data"]),
        2 => new OffersJsonParser_v2().JsonToModelsArray(json["data"]),
        var version => Fail($"unsupported json version {version}"),
    };

    public static void LogError(string text) => JsonParsableUtility.LogError(text);

    static OfferModel[]? Fail(string text)
    {
        LogError(text);
        return null;
    }
}
