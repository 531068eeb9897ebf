/*
 * Maps a model class to the factory that makes it; a class without an entry gets one shared common
 * factory.
 */
namespace Spindrift.Framework;

public sealed class ModelFactoryProvider(IDictionary<Type, ModelFactory>? factories = null)
{
    /// <summary>
    /// A copy, so later additions stay out of the caller's dictionary.
    /// </summary>
    readonly Dictionary<Type, ModelFactory> _factories = factories is null ? [] : new(factories);
    readonly CommonGEModelFactory _defaultFactory = new();

    public ModelFactory GetModelFactory(Type modelType) => _factories.GetValueOrDefault(modelType, _defaultFactory);

    /// <summary>Adds a factory. Throws if the class already has one.</summary>
    public void AddFactory(Type type, ModelFactory factory) => _factories.Add(type, factory);

    public void AddOrOverrideFactory(Type type, ModelFactory factory) => _factories[type] = factory;
}
