using System.Reflection;

namespace Spindrift.Engine;

/// <summary>A name under which stored data know a type. The first is used for writing, the name in code still works for reading.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = true, Inherited = false)]
public sealed class StoredNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>The game's types by name. Stored data name them, so all look-ups pass through this one table.</summary>
public static class Types
{
    static readonly Lock s_lock = new();
    static readonly List<Assembly> s_assemblies = [];
    static readonly List<Type> s_all = [];
    static readonly Dictionary<string, Type> s_byName = [];

    /// <summary>By its full name or a stored one; an assembly behind a comma is not looked at. Null when nobody knows it.</summary>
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

    /// <summary>Every class of the game below the given one, however far, in a steady order.</summary>
    public static List<Type> DerivedFrom(Type type)
    {
        lock (s_lock)
        {
            Learn();
            return s_all.FindAll(t => t.IsSubclassOf(type));
        }
    }

    /// <summary>Takes in what was loaded since the last time.</summary>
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
