/*
 * Fetches the group's products from the server when the start could not restore saved ones, then
 * has KeptProducts replace and save them. One coroutine waits until the game can take products,
 * then sends the request. The group is compared when the answer arrives and again just before the
 * replacement, since the player may move meanwhile. Other code can poll the flags for the outcome.
 */
namespace Spindrift.Engagement;

/// <summary>
/// Loads the products of the player's test group once, as soon as the session is open and the group is known. The constructor starts it. It
/// never completes in offline builds or when the parameters disable it.
/// </summary>
public sealed class FocusGroupProductsLoader
{
    public const string ENABLE_PARAMETERS_KEY1 = "network", ENABLE_PARAMETERS_KEY2 = "enableProductsUpdate";

    readonly FocusGroupController _groups = Resolver.Need<FocusGroupController>();
    readonly CommonFocusGroupsServerApi? _fgApi = BaseServerApiManager.Find<CommonFocusGroupsServerApi>();
    readonly IAuthorizationServerApi? _session = BaseServerApiManager.Find<IAuthorizationServerApi>();

    public FocusGroupProductsLoader()
    {
        if (_fgApi != null) CoroutineRunner.ImmortalInstance?.Run(LoadFocusGroupProducts(_fgApi));
    }

    /// <summary>Raised when the server's answer was processed. Passes <see cref="ProductsUpdated"/>.</summary>
    public event Action<bool>? ProductsUpdatedEvent;

    /// <summary>
    /// Also true after a failure. It is set after ProductsUpdatedEvent, so a handler of a
    /// successful update still reads false.
    /// </summary>
    public bool IsCompleted { get; private set; }

    /// <summary>
    /// Requires saving too: products that were replaced but not written leave this false while
    /// ProductsUpdated is true.
    /// </summary>
    public bool IsCompletedSuccessfull { get; private set; }

    public bool ProductsUpdated { get; private set; }

    /// <summary>
    /// Waiting for the group controller lets a running move end first, so that the request uses the
    /// resulting group.
    /// </summary>
    public bool MustWait => FocusGroupProductsUpdater.LoadedModels is null || _session?.CurrentSessionState != SessionState.Opened
        || !_groups.IsLoaded || _groups.LoadingInProgress || Resolver.Find<IDialoguesModule>() is { IsConversationActive: true };

    IEnumerator LoadFocusGroupProducts(CommonFocusGroupsServerApi api)
    {
        while (MustWait) yield return null;
        if (!Resolver.Need<GameParameters>().GetBool(ENABLE_PARAMETERS_KEY1, ENABLE_PARAMETERS_KEY2, true)) yield break;
        // Read only after the wait. This is the products group, which can differ from the player's
        // focus group id.
        var group = KeptProducts.Group;
        api.GetFocusGroupProducts(
            group.ToString(StringTools.culture), answer => OnFocusGroupReceived(answer, group),
            error => Fail($"Failed to get fg products: {error}"));
    }

    void OnFocusGroupReceived(JSONNode answer, int retrievedFocusGroup)
    {
        if (JSON.IsNull(answer, "products")) Fail("Server answer doesnt have products");
        else if (retrievedFocusGroup != KeptProducts.Group) Fail("FG changed during products retrieve, cancelling", LogLevel.Log);
        else CoroutineRunner.ImmortalInstance?.Run(KeptProducts.Take(answer, retrievedFocusGroup, OnProcessingCompleted));
    }

    void OnProcessingCompleted(bool isUpdated, bool isSaved)
    {
        Events.Tell(ProductsUpdatedEvent, ProductsUpdated = isUpdated);
        if (isSaved) DebugConsole.LogConsoleOnly("FocusGroupProductsLoader: Saving completed", LogLevel.Log);
        else if (isUpdated) Fail("Saving failed");
        (IsCompleted, IsCompletedSuccessfull) = (true, isSaved);
    }

    /// <summary>
    /// Does not raise ProductsUpdatedEvent, so a failed request shows only in IsCompleted.
    /// </summary>
    void Fail(string why, LogLevel level = LogLevel.Error)
    {
        DebugConsole.LogConsoleOnly("FocusGroupProductsLoader: " + why, level);
        IsCompleted = true;
    }
}
