using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>
/// Puts a group's products in the place of the game's, all or none. They are read on a worker and exchanged within one frame in
/// which no popup is open. One update runs at a time.
/// </summary>
public sealed class FocusGroupProductsUpdater(BaseGEModelManager modelManager)
{
    sealed class Turn
    {
        public bool IsTaken;
    }

    /// <summary>Once for each update, with whether the products were exchanged.</summary>
    public event Action<bool>? ProductsUpdated;

    public static bool UpdatingInProgress => Game.Shared<Turn>().IsTaken;

    /// <summary>Null until the game's data is there.</summary>
    internal static BaseGEModelManager? LoadedModels =>
        Resolver.Find<AbstractGEManager>() is { HasLoaded: true } entities ? entities.getModelManager() as BaseGEModelManager : null;

    /// <summary>A routine, for a runner that outlives scenes.</summary>
    /// <param name="isWanted">Asked at the last moment, since the wait may have been long.</param>
    public IEnumerator UpdateProducts(JSONNode answer, Func<bool>? isWanted = null)
    {
        while (UpdatingInProgress) yield return null;
        var (turn, isUpdated) = (Game.Shared<Turn>(), false);
        turn.IsTaken = true;
        try
        {
            object? read = null;
            var reader = ProductSet.FindReader();
            HardTaskManager.runHardTask(_ => TryRead(answer, reader), outcome => read = outcome);
            while (read is null) yield return null;
            if (read is not ProductSet set)
            {
                Log.Error($"Failed to update products: {read}");
                yield break;
            }
            DebugConsole.Log($"FocusGroupProductsUpdater: Loaded {set}");
            // Where no scene has a place for popups yet, none is open.
            while (D.I<IPopupManager>() != null && !OperationAllowanceContainer.IsProductsUpdateAllowed) yield return null;
            if (isWanted?.Invoke() == false) yield break;
            DebugConsole.Log($"FocusGroupProductsUpdater: Update start:{set}");
            set.Replace(modelManager);
            DebugConsole.Log($"FocusGroupProductsUpdater: Update finished:{set}");
            isUpdated = true;
        }
        finally
        {
            turn.IsTaken = false;
            Events.Tell(ProductsUpdated, isUpdated);
        }
    }

    /// <summary>The set, or why there is none.</summary>
    static object TryRead(JSONNode answer, GEModelJsonModelProviderStrategy reader)
    {
        try
        {
            return new ProductSet(answer, reader);
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }
}
