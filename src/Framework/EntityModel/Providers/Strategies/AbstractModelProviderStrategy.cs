namespace Spindrift.Framework;

/// <summary>Turns the stored form of one class of models into objects, and back. Null stands for failure.</summary>
public abstract class AbstractModelProviderStrategy
{
    /// <summary>Looked up when it is first needed, which only the main thread can do.</summary>
    public ModelFactoryProvider? ModelFactoryProvider => field ??= Game.Current.MainThread.IsHere ? D.I<ModelFactoryProvider>() : null;

    /// <param name="inputData">Where the class lies in the stored data.</param>
    /// <param name="arg">Its filter in the request.</param>
    public abstract IList? LoadModels(Type modelType, object? inputData, object? arg);

    /// <summary>Writes into the <paramref name="dataPointer"/>, or returns what the driver has to carry out.</summary>
    public abstract IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion);

    /// <summary>Of two with one name the first counts.</summary>
    public static Dictionary<string, GEModel> PackGEModelsByName(IEnumerable<GEModel> models)
    {
        var byName = new Dictionary<string, GEModel>();
        foreach (var model in models) byName.TryAdd(model.Name, model);
        return byName;
    }

    /// <summary>Before its work goes to a worker.</summary>
    internal virtual void FindServices() => _ = ModelFactoryProvider;

    /// <summary>Through the factory of its class, where the game has one.</summary>
    protected object? CreateModel(Type modelType, object?[] args)
    {
        var factory = ModelFactoryProvider?.GetModelFactory(modelType) ?? new CommonGEModelFactory();
        return args.Length > 0 ? factory.CreateModel(modelType, args) : factory.CreateModel(modelType);
    }
}
