namespace Spindrift.Dormant;

/// <summary>Reads and writes models that convert themselves from and to JSON.</summary>
public sealed class SimpleJsonGridObjectModelProviderStrategy : AbstractModelProviderStrategy
{
    public override IList LoadModels(Type modelType, object? inputData, object? arg)
    {
        var models = new List<BaseModel>();
        foreach (var json in inputData as JSONArray ?? [])
        {
            models.Add((BaseModel)Activator.CreateInstance(modelType)!);
            models[^1].FromJson(json);
        }
        return models;
    }

    /// <summary>Writes the models. Deletion is not supported and fails: the document would contain only the models to delete.</summary>
    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion) return null;
        var written = models.Cast<BaseModel>().Select(static model => model.ToJson(saveClassType: false)).ToList();
        foreach (var json in written) ((JSONNode)dataPointer!).Add(json);
        return written;
    }
}
