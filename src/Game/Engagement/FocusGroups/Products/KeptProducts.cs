using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>
/// The economy's file is only read, so a group's products outlast the launch as a copy of the server's answer. It counts for that
/// group and that version of the economy: a newer build may need products which it lacks.
/// </summary>
static class KeptProducts
{
    public const string FileName = ClearProgress.GroupProductsFile;

    /// <summary>The player's.</summary>
    public static int Group => Resolver.Need<IUserProfileController>().UserProfile.FocusGroup.productsFocusGroup;

    static string Path => FileUtils.GetSandBoxPathToFile(FileName);

    static int Version => DatabaseVersions.Instance!.GemsVersion;

    /// <summary>Whether the game has the products of the player's group now.</summary>
    public static bool Restore(BaseGEModelManager models)
    {
        if (Group == CustomBuildSettings.defaultProductsFocusGroupId) return true;
        try
        {
            if (!FileUtils.Instance.FileExists(Path) || StrictJson.ReadObject(FileUtils.Instance.ReadAllText(Path)) is not { } kept)
                return false;
            if (kept.GetInt("group", -1) != Group || kept.GetInt("version", -1) != Version) return false;
            new ProductSet(kept, ProductSet.FindReader()).Replace(models);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warning($"{FileName} cannot be read: {e.Message}");
            return false;
        }
    }

    /// <summary>Exchanges the products and keeps them, unless the player has left the group meanwhile.</summary>
    /// <param name="done">With whether they were exchanged, and whether they are on disk too.</param>
    public static IEnumerator Take(JSONNode answer, int group, Action<bool, bool> done)
    {
        while (FocusGroupProductsUpdater.LoadedModels is null) yield return null;
        var updater = new FocusGroupProductsUpdater(FocusGroupProductsUpdater.LoadedModels);
        var isUpdated = false;
        updater.ProductsUpdated += outcome => isUpdated = outcome;
        yield return updater.UpdateProducts(answer, isWanted: () => Group == group);
        if (!isUpdated)
        {
            done(false, false);
            yield break;
        }
        var kept = new JSONClass
        {
            ["group"] = new JSONData(group), ["version"] = new JSONData(Version), ["products"] = answer["products"],
        };
        var path = Path;
        HardTaskManager.runHardTask(_ => TryWrite(path, kept), isSaved => done(true, isSaved is true));
    }

    static bool TryWrite(string path, JSONClass kept)
    {
        try
        {
            if (!ProgressWipeGuard.IsWiping) FileUtils.Instance.WriteAllText(path, StrictJson.Write(kept));
            return true;
        }
        catch (Exception e)
        {
            Log.Warning($"{FileName} cannot be written: {e.Message}");
            return false;
        }
    }
}
