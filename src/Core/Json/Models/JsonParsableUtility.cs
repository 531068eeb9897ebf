using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Reads and writes objects as <c>{ "type": …, "data": … }</c>. Only types that are <see cref="IJsonParsable"/> are ever created.
/// </summary>
public static class JsonParsableUtility
{
    public const string TYPE_KEY = "type", TYPE_DATA = "data";

    public static readonly IReadOnlyList<string> FIELD_NAMES = [TYPE_KEY, TYPE_DATA];

    public static JSONNode ToJson(IJsonParsable obj) =>
        new JSONClass { [TYPE_KEY] = Types.NameOf(obj.GetType()), [TYPE_DATA] = obj.ClassDataToJson() };

    /// <summary>Makes an object. Null when its type cannot be created, which is logged, or when it refuses its data.</summary>
    public static IJsonParsable? FromJson(JSONNode? json) =>
        CheckJsonForFields(json, FIELD_NAMES) && Make(json![TYPE_KEY].Value) is { } made && made.InitFromJson(json[TYPE_DATA])
            ? made
            : null;

    /// <summary>Whether all fields exist. Missing ones are logged.</summary>
    public static bool CheckJsonForFields(JSONNode? json, IEnumerable<string> fieldNames)
    {
        var missing = fieldNames.Where(name => json?.ContainsKey(name) != true).ToList();
        foreach (var name in missing) LogError($"Json field is missing {name}");
        return missing.Count == 0;
    }

    public static void LogError(string errorString) => DebugConsole.Log(errorString, LogLevel.Error);

    static IJsonParsable? Make(string typeName)
    {
        if (TypeUtils.FindType(typeName) is not { } type) LogError($"Failed to get type {typeName}");
        else if (type.IsAssignableTo(typeof(EngineObject))) LogError("PlinthEngine.Object and derived types are not supported");
        else if (!type.IsAssignableTo(typeof(IJsonParsable))) LogError($"{type.FullName} is not assignable to IJsonParsable");
        else if (type.IsAbstract || type.ContainsGenericParameters || type.GetConstructor([]) is not { } constructor)
            LogError($"Failed to create instance of {type.FullName}");
        else return (IJsonParsable)constructor.Invoke([]);
        return null;
    }
}
