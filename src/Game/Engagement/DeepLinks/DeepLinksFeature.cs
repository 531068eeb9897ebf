/*
 * Sets up link handling only if DeepLinkSources is registered. Install creates the manager, then
 * the tag action, and then the gift handling if the server clients and a session exist. The lobby
 * step depends on the gift field, so Install must run before the lobby is filled. It must also run
 * before the group change stage starts, because that stage looks up the manager only once.
 */
using Spindrift.Meta;

namespace Spindrift.Engagement;

/// <summary>Creates the receivers of links. An application must register this to use links; the game itself does not.</summary>
public sealed record DeepLinkSources(Func<AbstractDeepLinkReceiver[]> Receivers);

/// <summary>Handles links that move the player to another test group or contain a gift.</summary>
sealed class DeepLinksFeature : Feature
{
    DeepLinkGifts? _gifts;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("link-gift", static () => RewardShowScenes.Stage(Sample))];

    public override void Declare(Scenes scenes) => PopupsList.Add(GiftDeepLinkPopup.ShortName, static () => new GiftDeepLinkPopup());

    public override void AddTo(LoadingBlocks loading)
    {
        if (Resolver.Find<DeepLinkSources>() != null) loading.Changes.Add(new DeepLinkChangeFocusGroupAction());
    }

    public override void Install()
    {
        if (Resolver.Find<DeepLinkSources>() is not { } sources) return;
        // The constructor already checks the receivers. Links found then wait in the manager until
        // a consumer calls Follow.
        var manager = Services.Add(new DeepLinkManager(sources.Receivers()));
        Services.Add(new DeepLinkFocusGroupTagAction());
        if (D.I<BaseServerApiManager>() is not { } clients || BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session)
            return;
        var api = new DeeplinksServerApi(session, clients.HostUrl);
        clients.RegistrateServerApi(api);
        _gifts = Services.Add(new DeepLinkGifts(manager, api));
    }

    public override void AddTo(LobbyLayers lobby)
    {
        if (_gifts != null) lobby.AddStep(new GiftDeepLinkScenarioItem());
    }

    static void Sample()
    {
        var answer = StrictJson.ReadObject($$"""
            {"modifications":[{"resource":"{{Currency.Coins}}","count":500},{"resource":"{{Currency.Gems}}","count":25},
                              {"resource":"{{Currency.Keys}}","count":10}]}
            """)!;
        // A new id for each run means that the sample never counts as taken, so its goods can be
        // granted again.
        new GiftDeepLinkAction(answer, $"sample-{Guid.NewGuid():N}").Execute(static () => { });
    }
}
