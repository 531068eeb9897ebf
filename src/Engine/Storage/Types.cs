using System.Reflection;

namespace Spindrift.Engine;

/// <summary>A name by which stored data refer to a type. The first one is used for writing; the name in code can still be read.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true, Inherited = false)]
public sealed class StoredNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Finds the game's types by name. Stored data contain type names, so all look-ups go through this table.</summary>
public static class Types
{
    static readonly Lock s_lock = new();
    static readonly List<Assembly> s_assemblies = [];
    static readonly List<Type> s_all = [];
    static readonly Dictionary<string, Type> s_byName = [];

    /// <summary>A type by its full or stored name, or null. An assembly name behind a comma is ignored.</summary>
    public static Type? Find(string name)
    {
        var comma = name.IndexOf(',');
        if (comma > 0 && !name.Contains('[')) name = name[..comma].TrimEnd();
        lock (s_lock)
        {
            if (s_byName.TryGetValue(name, out var type)) return type;
            Learn();
            return s_byName.GetValueOrDefault(name) ?? typeof(object).Assembly.GetType(name);
        }
    }

    /// <summary>The name under which a type is stored.</summary>
    public static string NameOf(Type type) =>
        type.GetCustomAttributes<StoredNameAttribute>(inherit: false).FirstOrDefault()?.Name ?? type.FullName ?? type.Name;

    /// <summary>All classes of the game that derive from this one, directly or not, always in the same order.</summary>
    public static List<Type> DerivedFrom(Type type)
    {
        lock (s_lock)
        {
            Learn();
            return s_all.FindAll(t => t.IsSubclassOf(type));
        }
    }

    /// <summary>Adds the types of assemblies loaded since the last call.</summary>
    static void Learn()
    {
        var engine = typeof(Types).Assembly.GetName().Name;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsDynamic || s_assemblies.Contains(assembly)) continue;
            s_assemblies.Add(assembly);
            if (assembly != typeof(Types).Assembly && !Array.Exists(assembly.GetReferencedAssemblies(), a => a.Name == engine)) continue;
            foreach (var type in assembly.GetTypes())
            {
                s_all.Add(type);
                if (type.FullName != null) s_byName.TryAdd(type.FullName, type);
                foreach (var stored in type.GetCustomAttributes<StoredNameAttribute>(inherit: false)) s_byName.TryAdd(stored.Name, type);
            }
        }
    }
}
