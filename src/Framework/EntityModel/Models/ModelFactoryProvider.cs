namespace Spindrift.Framework;

/// <summary>Knows who makes the models of each class.</summary>
public sealed class ModelFactoryProvider(IDictionary<System.Type, ModelFactory>? factories = null)
{
    readonly Dictionary<System.Type, ModelFactory> _factories = factories is null ? [] : new(factories);
    readonly CommonGEModelFactory _defaultFactory = new();

    public ModelFactory GetModelFactory(System.Type modelType) => _factories.GetValueOrDefault(modelType, _defaultFactory);

    /// <summary>Throws when the class has one already.</summary>
    public void AddFactory(System.Type type, ModelFactory factory) => _factories.Add(type, factory);

    public void AddOrOverrideFactory(System.Type type, ModelFactory factory) => _factories[type] = factory;
}
