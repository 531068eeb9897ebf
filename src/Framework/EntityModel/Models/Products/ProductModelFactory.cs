/*
 * Turns an id and a name into a product whose behaviour is picked by that name. The factory is
 * itself the filter handed to the default behaviour, which asks IsApplicable on each read, so
 * filters added after a product was made still affect it.
 */
namespace Spindrift.Framework;

/// <summary>Creates products, and gives each a behaviour by its name. Most behaviours use the factory's filters.</summary>
public sealed class ProductModelFactory(
    Dictionary<string, Type> customBehaviours, Dictionary<string, ProductModificationsBehaviour>? customPresetBehaviours = null)
    : ModelFactory, IModificationFilter
{
    static readonly string[] s_dynamicProductNames = ["TODO"];

    readonly HashSet<IModificationFilter> _filters = [];

    public void AddModificationFilter(IModificationFilter filter) => _filters.Add(filter);

    public bool IsApplicable(UDModification modification)
    {
        foreach (var filter in _filters)
            if (!filter.IsApplicable(modification)) return false;
        return true;
    }

    /// <summary>
    /// The requested type is not looked at, and a null name does not match the pattern, so it
    /// throws.
    /// </summary>
    public override object CreateModel(Type type, object?[] args) => args is [int id, string name]
        ? new ProductModel(id, name, BehaviourOf(name))
        : throw new NotSupportedException("ProductModelFactory.CreateModel requires 2 parameters");

    ProductModificationsBehaviour BehaviourOf(string name)
    {
        if (customBehaviours.TryGetValue(name, out var own)) return Make(own);
        // The preset itself is returned, not a copy, so a second product of that name takes over
        // the same instance.
        if (customPresetBehaviours?.GetValueOrDefault(name) is { } preset) return preset;
        foreach (var (key, type) in customBehaviours)
            if (key.Contains(name, StringComparison.Ordinal)) return Make(type);
        if (s_dynamicProductNames.Contains(name)) return new DynamicProductModificationsBehaviour();
        return new FilteredProductModificationBehaviour(this);

        static ProductModificationsBehaviour Make(Type type) => (ProductModificationsBehaviour)Activator.CreateInstance(type)!;
    }
}
