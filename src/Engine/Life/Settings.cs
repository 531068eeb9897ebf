using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>Finds the fields of a class that are its settings, in the order of their declaration, those of base classes first.</summary>
static class Settings
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> s_stored = new(), s_copied = new(), s_all = new();

    /// <summary>Public fields and those marked as stored, except read-only ones.</summary>
    internal static FieldInfo[] Stored(Type type) => s_stored.GetOrAdd(type, static t => Collect(t, IsStored));

    /// <summary>The stored fields and those behind plain public properties, which copies need too.</summary>
    internal static FieldInfo[] Copied(Type type) =>
        s_copied.GetOrAdd(type, static t => Collect(t, static f => IsStored(f) || IsPlainProperty(f)));

    /// <summary>All fields, private ones included.</summary>
    internal static FieldInfo[] All(Type type) => s_all.GetOrAdd(type, static t => Collect(t, static _ => true));

    static FieldInfo[] Collect(Type type, Func<FieldInfo, bool> counts)
    {
        var found = new List<FieldInfo>();
        for (var t = type; t != null && t != typeof(object) && t != typeof(Component) && t != typeof(EngineObject); t = t.BaseType)
            found.InsertRange(0, InOrder(t.GetFields(Declared)).Where(counts));
        return [.. found];
    }

    /// <summary>Without tokens, as in programs compiled ahead, the fields already come in this order.</summary>
    static IEnumerable<FieldInfo> InOrder(FieldInfo[] fields) =>
        Array.TrueForAll(fields, static f => f.HasMetadataToken()) ? fields.OrderBy(static f => f.MetadataToken) : fields;

    static bool IsStored(FieldInfo f) =>
        (f.IsPublic || f.IsDefined(typeof(StoredAttribute))) && !f.IsInitOnly && !f.IsDefined(typeof(NotStoredAttribute));

    static bool IsPlainProperty(FieldInfo f) =>
        f.Name.StartsWith('<') && f.Name.EndsWith(">k__BackingField", StringComparison.Ordinal)
        && f.DeclaringType!.GetProperty(f.Name[1..f.Name.IndexOf('>')], Declared) is { GetMethod.IsPublic: true, SetMethod.IsPublic: true };
}
