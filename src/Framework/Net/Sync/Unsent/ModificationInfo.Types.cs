/*
 * Links each synchronised model class to its local name and its server name through four maps that
 * registration fills together. Logging looks up the class, ToJson the local name and parsing the
 * server name. A class must be registered before its changes are logged, or they get the unknown
 * type and StoreModification drops them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Framework;

// The model classes that are synchronised, with their names here and on the server. They never change.
public sealed partial class ModificationInfo
{
    static readonly ConcurrentDictionary<Type, string> typeToModelType = [];
    static readonly ConcurrentDictionary<string, Type> modelTypeToType = [];
    static readonly ConcurrentDictionary<string, string> modelTypeToServerModelType = [], serverModelTypeToModelType = [];

    static ModificationInfo() =>
        AddTypesAndServerTypes([(typeof(ResourceModel), "Resources"), (typeof(PersistentPrefModel), "PersistentPrefs")]);

    public static void AddTypesAndServerTypes(IEnumerable<(Type Type, string ServerType)> pairs)
    {
        foreach (var (type, serverType) in pairs) AddTypeAndServerType(type, serverType);
    }

    public static void AddTypeAndServerType(Type type, string serverType)
    {
        // A class without the attribute enters none of the maps, so Travels stays false for it.
        if (GetModelTypeByClass(type) is not { } name) return;
        (modelTypeToType[name], modelTypeToServerModelType[name], serverModelTypeToModelType[serverType]) = (type, serverType, name);
        // Written last because Travels and Target.Of start from this map: a class found here
        // already has the server name that ToJson needs.
        typeToModelType[type] = name;
    }

    public static string? GetModelTypeByClass(Type type)
    {
        var name = type.GetCustomAttribute<GEModelAttribute>()?.geModelSynonym;
        if (name is null) DebugConsole.LogConsoleOnly("class doesnt have GEModelAttribute " + type.Name, LogLevel.Error);
        return name;
    }

    /// <summary>Whether changes of this model are sent to the server. Levels are not.</summary>
    internal static bool Travels(GEModel model) => !model.IsNonSynced && typeToModelType.ContainsKey(model.thisModelType);
}
