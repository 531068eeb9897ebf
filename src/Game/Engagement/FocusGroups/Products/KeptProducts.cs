using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>
/// Saves the products of the player's test group as a copy of the server's answer, since the file of the economy is read-only. The copy is
/// valid only for the same group and the same version of the economy, as a newer build may need other products.
/// </summary>
static class KeptProducts
{
    public const string FileName = ClearProgress.GroupProductsFile;

    /// <summary>The id of the products that the player's test group uses.</summary>
    public static int Group => Resolver.Need<IUserProfileController>().UserProfile.FocusGroup.productsFocusGroup;

    static string Path => FileUtils.GetSandBoxPathToFile(FileName);

    static int Version => DatabaseVersions.Instance!.GemsVersion;

    /// <summary>Restores the saved products. Returns whether the game now has those of the player's group.</summary>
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

    /// <summary>Replaces the products and saves them, unless the player has left the group meanwhile.</summary>
    /// <param name="done">Receives whether the products were replaced, and whether they were saved.</param>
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
