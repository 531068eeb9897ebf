namespace Spindrift.Engagement;

/// <summary>
/// Handles links such as "gift?id=…". The server decides what the id is worth, the lobby shows the gift when it is idle, and the server is
/// informed once the gift is saved. The link itself never contains the goods.
/// </summary>
public sealed class DeepLinkGifts
{
    readonly DeepLinkManager _manager;
    readonly DeeplinksServerApi _api;
    readonly DeepLinkActionFactory _factory = new();
    readonly Queue<(GiftDeepLinkAction Gift, DeepLinkSettings Link)> _waiting = [];

    /// <summary>Ids that have been requested, wait to be shown, or are being shown.</summary>
    readonly HashSet<string> _open = [];

    public DeepLinkGifts(DeepLinkManager manager, DeeplinksServerApi api)
    {
        (_manager, _api) = (manager, api);
        manager.Follow(Ask);
    }

    /// <summary>Shows the next waiting gift. Without one, only the callback is called.</summary>
    internal void ShowNext(Action done)
    {
        if (!_waiting.TryDequeue(out var next))
        {
            done();
            return;
        }
        next.Gift.Execute(() =>
        {
            if (GiftDeepLinkAction.IsTaken(next.Gift.Id)) Finish(next.Gift.Id, next.Link);
            else _waiting.Enqueue(next);        // A change of scene has closed the gift, so the next lobby shows it again.
            if (_waiting.Count > 0 && GiftDeepLinkAction.IsTaken(next.Gift.Id)) AskForTurn();
            done();
        });
    }

    void Ask(DeepLinkSettings link)
    {
        if (link.TypeOfDeeplink != GiftDeepLinkAction.TypeName) return;
        var id = link.ValueFor(GiftDeepLinkAction.TypeName, "id") ?? "";
        if (!DeeplinksServerApi.IsId(id)) _manager.MarkDeepLinkAsUsed(link);
        else if (!_open.Add(id)) return;
        else if (GiftDeepLinkAction.IsTaken(id)) Finish(id, link);
        else _api.GetDeepLinkInfo(answer => Hear(answer, id, link), _ => Drop(id, link), id);
    }

    void Hear(JSONNode answer, string id, DeepLinkSettings link)
    {
        if (_factory.CreateAction(answer.TextAt("typeOf") ?? "", answer, id) is not GiftDeepLinkAction { Modifications.Count: > 0 } gift)
        {
            Drop(id, link);
            return;
        }
        _waiting.Enqueue((gift, link));
        AskForTurn();
    }

    void AskForTurn() => S.DI<LobbyIdleScenario>()?.AddIdle(ShowNext);

    /// <summary>Saves before the server is informed: it gives a gift only once, and a crash could lose it.</summary>
    void Finish(string id, DeepLinkSettings link)
    {
        if (Saving.Now()) _api.MarkDeepLinkAsUsed(successCallback: null, failCallback: null, id);
        Drop(id, link);
    }

    void Drop(string id, DeepLinkSettings link)
    {
        _open.Remove(id);
        _manager.MarkDeepLinkAsUsed(link);
    }
}
