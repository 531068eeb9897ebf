using System.Reflection;

namespace Spindrift.Dormant;

/// <summary>Lists types and members for developers. It is slow, so do not use it during the start.</summary>
public static class ReflectionUtility
{
    const BindingFlags OfInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly string[] s_notOurs = ["System", "Microsoft", "netstandard", "mscorlib", "Engine"];

    /// <param name="excludeTestAssemblies">Also leaves out the assemblies of the runtime and the engine.</param>
    public static IEnumerable<Assembly> GetAssemblies(string[]? assembliesToExclude = null, bool excludeTestAssemblies = true) =>
        AppDomain.CurrentDomain.GetAssemblies().Where(assembly =>
            assembly.GetName().Name is { } name && assembliesToExclude?.Contains(name) != true
            && !(excludeTestAssemblies && (name.Contains("Tests") || Array.Exists(s_notOurs, name.StartsWith))));

    public static IEnumerable<Type> GetTypes(this IEnumerable<Assembly> assemblies, bool isClass, bool isAbstract) =>
        assemblies.SelectMany(static assembly => assembly.GetTypes())
            .Where(type => type.IsClass == isClass && type.IsAbstract == isAbstract);

    /// <summary>Returns both fields and properties.</summary>
    public static MemberInfo[] GetAllInstanceMembers(Type type) =>
        [.. type.GetFields(OfInstance), .. GetAllInstanceProperties(type)];

    public static PropertyInfo[] GetAllInstanceProperties(Type type) => type.GetProperties(OfInstance);

    public static object? GetFieldOrPropertyValue(MemberInfo memberInfo, object? instance) =>
        memberInfo is FieldInfo field ? field.GetValue(instance) : (memberInfo as PropertyInfo)?.GetValue(instance);
}
