namespace Spindrift.Framework;

/// <summary>Converts the stored data of one model class to objects and back. Null means failure.</summary>
public abstract class AbstractModelProviderStrategy
{
    /// <summary>Looked up on first use, which works only on the main thread.</summary>
    public ModelFactoryProvider? ModelFactoryProvider => field ??= Game.Current.MainThread.IsHere ? D.I<ModelFactoryProvider>() : null;

    /// <param name="inputData">The stored data of this class.</param>
    /// <param name="arg">The request's filter for this class.</param>
    public abstract IList? LoadModels(Type modelType, object? inputData, object? arg);

    /// <summary>Writes models into <paramref name="dataPointer"/>, or returns what the driver has to execute.</summary>
    public abstract IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion);

    /// <summary>Maps models by name. If a name occurs twice, the first one counts.</summary>
    public static Dictionary<string, GEModel> PackGEModelsByName(IEnumerable<GEModel> models)
    {
        var byName = new Dictionary<string, GEModel>();
        foreach (var model in models) byName.TryAdd(model.Name, model);
        return byName;
    }

    /// <summary>Looks up services on the main thread, before the work moves to another one.</summary>
    internal virtual void FindServices() => _ = ModelFactoryProvider;

    /// <summary>Creates a model, with the factory of its class if there is one.</summary>
    protected object? CreateModel(Type modelType, object?[] args)
    {
        var factory = ModelFactoryProvider?.GetModelFactory(modelType) ?? new CommonGEModelFactory();
        return args.Length > 0 ? factory.CreateModel(modelType, args) : factory.CreateModel(modelType);
    }
}
