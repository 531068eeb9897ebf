namespace Spindrift.Engagement;

/// <summary>What the server says that a link stands for.</summary>
public abstract class AbstractDeepLinkAction(JSONNode data, string id)
{
    public JSONNode Data => data;

    public string Id => id;
}

/// <summary>It only holds the answer: no offer is opened by a link.</summary>
public sealed class OfferDeepLinkAction(JSONNode data, string id) : AbstractDeepLinkAction(data, id);

public sealed class DeepLinkActionFactory
{
    readonly Dictionary<string, Type> actionTypes = new()
    {
        [GiftDeepLinkAction.TypeName] = typeof(GiftDeepLinkAction),
        ["offer"] = typeof(OfferDeepLinkAction),
    };

    /// <summary>Its constructor takes the data and the id. It takes the place of an earlier class for the type.</summary>
    public void AddAction<T>(string type) where T : AbstractDeepLinkAction => actionTypes[type] = typeof(T);

    /// <summary>Null for a type that has no class.</summary>
    public AbstractDeepLinkAction? CreateAction(string type, JSONNode data, string id) =>
        actionTypes.TryGetValue(type, out var made) ? Activator.CreateInstance(made, data, id) as AbstractDeepLinkAction : null;
}
