/*
 * Follows the link manager from the moment it exists and turns tags into group changes. A tag is
 * first stored as a login argument, and if a session is open the server is also asked at once to
 * choose a group. The id in its answer starts a coroutine that switches once the profile and the
 * groups are loaded.
 */
namespace Spindrift.Engagement;

/// <summary>Sends a link's tag to the server at every login, and moves the player to the test group that the server chooses.</summary>
public sealed class DeepLinkFocusGroupTagAction : Component
{
    public const string LoginArgument = "fg_tags";

    public string typeOfDeeplink = "fgtag", parameterName = "tag";

    DeepLinkManager? manager;

    protected override void Wake() => Run(WaitAndInit());

    static void OnFGChooseFail(ServerApiError error) =>
        DebugConsole.Log($"DeepLinkFocusGroupTagAction, error choosing FG: {error.Type} {error.Description}");

    static IEnumerator TrySwitchTo(string id)
    {
        DebugConsole.Log("DeepLinkFocusGroupTagAction, try switch to: " + id);
        if (Resolver.Find<FocusGroupController>() is not { } groups) yield break;
        var profile = Resolver.Need<IUserProfileController>();
        while (!profile.IsInitialized || !groups.IsLoaded) yield return null;
        // Compares only after loading, and does not switch a player who is already in the group.
        if (profile.UserProfile.FocusGroupId != id) groups.SwitchFocusGroup(id);
    }

    IEnumerator WaitAndInit()
    {
        while ((manager = D.I<DeepLinkManager>()) is null) yield return null;
        // Follow passes on waiting links at once, and OnNewLink uses the field, so it must be set
        // first.
        manager.Follow(OnNewLink);
    }

    void OnNewLink(DeepLinkSettings link)
    {
        // A link without a type also matches if it has the parameter. Other links stay unmarked
        // for their own consumers.
        if (link.ValueFor(typeOfDeeplink, parameterName) is not { } tag) return;
        DebugConsole.Log($"DeepLinkFocusGroupTagAction {link} Received Tag");
        if (BaseServerApiManager.Find<IAuthorizationServerApi>() is { } session)
        {
            session.AddLoginArgument(LoginArgument, tag);
            if (session.CurrentSessionState != SessionState.Closed)
                BaseServerApiManager.Find<ChooseFocusGroupServerApi>()?.ChooseFocusGroup(OnFGChosen, OnFGChooseFail);
        }
        manager!.MarkDeepLinkAsUsed(link);
    }

    void OnFGChosen(JSONNode result)
    {
        if (result.TextAt("id") is { } id) Run(TrySwitchTo(id));
        else DebugConsole.Log("DeepLinkFocusGroupTagAction, exception parsing choose FG result: it has no id");
    }
}
