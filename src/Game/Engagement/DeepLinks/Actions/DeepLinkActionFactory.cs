namespace Spindrift.Engagement;

/// <summary>The meaning of a link according to the server.</summary>
public abstract class AbstractDeepLinkAction(JSONNode data, string id)
{
    public JSONNode Data => data;

    public string Id => id;
}

/// <summary>An offer that a link stands for. It only stores the server's answer, since links do not open offers.</summary>
public sealed class OfferDeepLinkAction(JSONNode data, string id) : AbstractDeepLinkAction(data, id);

public sealed class DeepLinkActionFactory
{
    readonly Dictionary<string, Type> actionTypes = new()
    {
        [GiftDeepLinkAction.TypeName] = typeof(GiftDeepLinkAction),
        ["offer"] = typeof(OfferDeepLinkAction),
    };

    /// <summary>Sets the class for a type and replaces any earlier one. Its constructor must take the data and the id.</summary>
    public void AddAction<T>(string type) where T : AbstractDeepLinkAction => actionTypes[type] = typeof(T);

    /// <summary>Creates the action for a type, or returns null if the type has no class.</summary>
    public AbstractDeepLinkAction? CreateAction(string type, JSONNode data, string id) =>
        actionTypes.TryGetValue(type, out var made) ? Activator.CreateInstance(made, data, id) as AbstractDeepLinkAction : null;
}
