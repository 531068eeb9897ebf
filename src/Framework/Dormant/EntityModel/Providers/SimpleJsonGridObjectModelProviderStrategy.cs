namespace Spindrift.Dormant;

/// <summary>For models that read and write their own JSON.</summary>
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

    /// <summary>A deletion fails: it would leave a document of just those that were to go.</summary>
    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion) return null;
        var written = models.Cast<BaseModel>().Select(static model => model.ToJson(saveClassType: false)).ToList();
        foreach (var json in written) ((JSONNode)dataPointer!).Add(json);
        return written;
    }
}
