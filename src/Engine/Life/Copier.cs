using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>
/// Copies objects and components with their settings: public fields, plain public properties and fields
/// marked <see cref="StoredAttribute"/>. Private state starts fresh. References and bound methods that
/// point into the copied tree point into the copy afterwards; what lies outside is shared.
/// </summary>
sealed partial class Copier
{
    static readonly ConcurrentDictionary<Type, bool> s_records = new(), s_values = new();
    static readonly MethodInfo s_clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> _components = [];

    internal SceneObject Tree(SceneObject original)
    {
        var copy = Build(original);
        FillComponents();
        return copy;
    }

    internal Component Single(Component original)
    {
        var copy = Make(original);
        FillComponents();
        return copy;
    }

    /// <summary>A copy of an asset or a plain record. Nested lists and records are copied too, assets stay shared.</summary>
    internal static T Record<T>(T original) where T : class => (T)new Copier().Fresh(original);

    SceneObject Build(SceneObject original)
    {
        var copy = original.CopyAlone();
        _twins.Add(original, copy);
        foreach (var c in original.Components)
            if (!c.IsDoomed && !c.IsEnding) copy.Add(Make(c));
        foreach (var child in original.Children)
            if (!child.IsDoomed && !child.IsEnding) copy.Add(Build(child));
        return copy;
    }

    Component Make(Component original)
    {
        var copy = (Component)Create(original);
        copy.Enabled = original.Enabled;
        _components.Add((original, copy));
        return copy;
    }

    object Fresh(object original)
    {
        var copy = Create(original);
        Fill(original, copy);
        return copy;
    }

    object Create(object original)
    {
        var type = original.GetType();
        try
        {
            var copy = Activator.CreateInstance(type, nonPublic: true)!;
            _twins.Add(original, copy);
            return copy;
        }
        catch (MissingMethodException)
        {
            throw new InvalidOperationException($"{type.Name} cannot be copied: it has no constructor without arguments");
        }
    }

    void FillComponents()
    {
        foreach (var (from, to) in _components) Fill(from, to);
        foreach (var (from, to) in _components) Check(from, to);
    }

    void Fill(object from, object to)
    {
        foreach (var field in Settings.Copied(from.GetType())) field.SetValue(to, Twin(field.GetValue(from)));
    }

    object? Twin(object? x)
    {
        if (x is null or string) return x;
        if (x is ValueType) return HoldsReferences(x.GetType()) ? Value(x) : x;
        if (_twins.TryGetValue(x, out var known)) return known;
        return x switch
        {
            EngineObject => x,
            Gradient gradient => gradient.Copy(),
            PropertyBlock block => block.Copy(),
            Delegate bound => Rebind(bound),
            Array array => Elements(array),
            IDictionary map => Entries(map),
            IList list when x.GetType().IsGenericType && x.GetType().GetGenericTypeDefinition() == typeof(List<>) => Items(list),
            _ => IsRecord(x.GetType()) ? Fresh(x) : x,
        };
    }

    /// <summary>
    /// Whether a class holds data to be copied: one with public fields, or the variables of a lambda. Others are services and stay shared.
    /// </summary>
    static bool IsRecord(Type type) => s_records.GetOrAdd(type, static t =>
        t.GetConstructor(Type.EmptyTypes) != null && Settings.Stored(t).Length > 0);

    static bool HoldsReferences(Type type) => s_values.GetOrAdd(type, static t =>
        !t.IsPrimitive && !t.IsEnum && Fields(t).Any(f => !f.FieldType.IsValueType || HoldsReferences(f.FieldType)));

    object Value(object original)
    {
        var copy = s_clone.Invoke(original, null)!;
        foreach (var field in Fields(original.GetType())) field.SetValue(copy, Twin(field.GetValue(original)));
        return copy;
    }

    static FieldInfo[] Fields(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    Delegate Rebind(Delegate bound)
    {
        var calls = bound.GetInvocationList();
        for (var i = 0; i < calls.Length; i++)
        {
            if (calls[i].Target is { } target && Twin(target) is { } twin && twin != target)
                calls[i] = Delegate.CreateDelegate(calls[i].GetType(), twin, calls[i].Method);
        }
        return Delegate.Combine(calls)!;
    }

    Array Elements(Array original)
    {
        var copy = (Array)original.Clone();
        _twins.Add(original, copy);
        var element = original.GetType().GetElementType()!;
        if (original.Rank > 1 || element.IsValueType && !HoldsReferences(element)) return copy;
        for (var i = 0; i < copy.Length; i++) copy.SetValue(Twin(copy.GetValue(i)), i);
        return copy;
    }

    object Items(IList original)
    {
        var copy = (IList)Activator.CreateInstance(original.GetType())!;
        _twins.Add(original, copy);
        foreach (var item in original) copy.Add(Twin(item));
        return copy;
    }

    object Entries(IDictionary original)
    {
        var type = original.GetType();
        if (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(Dictionary<,>)) return original;
        var copy = (IDictionary)Activator.CreateInstance(type)!;
        _twins.Add(original, copy);
        foreach (DictionaryEntry entry in original) copy.Add(Twin(entry.Key)!, Twin(entry.Value));
        return copy;
    }
}
