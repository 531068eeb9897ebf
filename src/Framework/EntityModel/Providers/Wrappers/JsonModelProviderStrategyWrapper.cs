namespace Spindrift.Framework;

/// <summary>
/// Stores each class at its own path in one JSON document. Saving creates a new document with only the models of that request.
/// </summary>
/// <param name="returnJson">Whether the driver receives the JSON document instead of its text.</param>
public sealed class JsonModelProviderStrategyWrapper(bool returnJson = false) : BaseModelProviderStrategyWrapper
{
    const string WrongShape = "json type validation has failed!";

    /// <summary>Paths with keys separated by dots; empty for the root.</summary>
    public string[] startJsonPathes = [];
    public bool[] startJsonIsArray = [];

    Dictionary<Type, string> Paths => field ??= ByType(startJsonPathes, nameof(startJsonPathes));

    Dictionary<Type, bool> IsArray => field ??= ByType(startJsonIsArray, nameof(startJsonIsArray));

    /// <summary>Accepts only a complete document: a truncated one would load as fewer models.</summary>
    protected override object? beginPreProcessData(object data) => data switch
    {
        JSONNode node => node,
        string text => StrictJson.Read(text) ?? Failure.Error<JSONNode>("JSON.Parse() return null!"),
        _ => Failure.Error<object>("data is not string or json!"),
    };

    protected override DataPointers? getDataPointers(object data, IEnumerable<Type> modelTypes) =>
        Pointers((JSONNode)data, modelTypes, makes: false);

    protected override DataPointers? getEmptyDataPointers(IEnumerable<Type> modelTypes) =>
        Pointers(new JSONClass(), modelTypes, makes: true);

    protected override object postProcessData(ModelsByType preparedModels, DataPointers dataPointers)
    {
        var root = (JSONClass)dataPointers[typeof(RootJsonDataPointerKey)];
        return returnJson ? root : (object)StrictJson.Write(root);
    }

    DataPointers Pointers(JSONNode root, IEnumerable<Type> modelTypes, bool makes)
    {
        var pointers = PointersOf(modelTypes, type => NodeOf(root, type, makes));
        pointers[typeof(RootJsonDataPointerKey)] = root;
        return pointers;
    }

    /// <param name="makes">Whether to create missing nodes on the path.</param>
    JSONNode? NodeOf(JSONNode root, Type type, bool makes)
    {
        if (!Paths.TryGetValue(type, out var path))
            return makes ? Failure.Error<JSONNode>($"can not find jsonPath for {type.Name}!") : null;
        if (!IsArray.TryGetValue(type, out var isArray)) return Failure.Error<JSONNode>($"can not find jsonIsArray for {type.Name}!");
        if (makes && isArray && path == "") return Failure.Error<JSONNode>("root can not to be array!");
        var (node, keys) = (root, path == "" ? [] : path.Split('.'));
        for (var i = 0; i < keys.Length; i++)
        {
            if (JSON.IsNull(node, keys[i]))
            {
                if (!makes) return null;
                if (node is not JSONClass) return Failure.Error<JSONNode>(WrongShape);
                node[keys[i]] = isArray && i == keys.Length - 1 ? new JSONArray() : new JSONClass();
            }
            node = node[keys[i]];
        }
        return node is JSONArray == isArray ? node : Failure.Error<JSONNode>(WrongShape);
    }

    /// <summary>Represents the whole document among the data pointers.</summary>
    static class RootJsonDataPointerKey;
}
