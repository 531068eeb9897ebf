namespace Spindrift.Engagement;

/// <summary>
/// From "gift?id=…" to the goods: the server says what the id is worth, a calm lobby shows it, and the server hears of it once it
/// is on disk. A link never carries goods itself.
/// </summary>
public sealed class DeepLinkGifts
{
    readonly DeepLinkManager _manager;
    readonly DeeplinksServerApi _api;
    readonly DeepLinkActionFactory _factory = new();
    readonly Queue<(GiftDeepLinkAction Gift, DeepLinkSettings Link)> _waiting = [];

    /// <summary>Ids that are being asked for, wait or are shown.</summary>
    readonly HashSet<string> _open = [];

    public DeepLinkGifts(DeepLinkManager manager, DeeplinksServerApi api)
    {
        (_manager, _api) = (manager, api);
        manager.Follow(Ask);
    }

    /// <summary>The next gift, if one waits.</summary>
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
            else _waiting.Enqueue(next);        // a change of scene has closed it: the next lobby shows it again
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

    /// <summary>A server that heard of it before the disk would refuse the gift to a player whom a kill has taken it from.</summary>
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
