using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>
/// Replaces the game's products with those of a test group, either all or none. They are read on another thread and replaced within one
/// frame in which no popup is open. Only one update runs at a time.
/// </summary>
public sealed class FocusGroupProductsUpdater(BaseGEModelManager modelManager)
{
    sealed class Turn
    {
        public bool IsTaken;
    }

    /// <summary>Raised once for each update. Passes whether the products were replaced.</summary>
    public event Action<bool>? ProductsUpdated;

    public static bool UpdatingInProgress => Game.Shared<Turn>().IsTaken;

    /// <summary>The models of the game; null until its data is loaded.</summary>
    internal static BaseGEModelManager? LoadedModels =>
        Resolver.Find<AbstractGEManager>() is { HasLoaded: true } entities ? entities.getModelManager() as BaseGEModelManager : null;

    /// <summary>Replaces the products with those of the server's answer. Run it on an object that outlives scenes.</summary>
    /// <param name="isWanted">Called just before the replacement, which may be much later. Returns whether it is still needed.</param>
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
            // Before any scene can show popups, there is nothing to wait for.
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

    /// <summary>Reads the products. Returns a <see cref="ProductSet"/>, or a text with the reason for the failure.</summary>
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
