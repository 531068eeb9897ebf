using System.Reflection;

namespace Spindrift.Dormant;

/// <summary>
/// Base for player data stored with all fields, and with the model's name under the key given by its <see cref="GEUserDataAttribute"/>. It
/// creates no objects but fills the models' existing data, by the rules of each field. Use it on the main thread.
/// </summary>
/// <typeparam name="T">The type of the stored data for one class.</typeparam>
public class GEUserDataModelProviderStrategy<T> : AbstractModelProviderStrategy where T : class
{
    /// <param name="arg">The models whose player data to fill.</param>
    public override IList? LoadModels(Type modelType, object? inputData, object? arg) =>
        KeysOf(modelType) is var (idKey, nameKey) && CastData(inputData) is { } data
            ? DeserializeModel(data, PackGEModelsByName(((IEnumerable)arg!).Cast<GEModel>()), idKey, nameKey)
            : null;

    public override IList? PrepareModels(Type modelType, IList models, object? dataPointer, bool isDeletion)
    {
        if (isDeletion) throw new NotSupportedException("Player data is never deleted");
        if (KeysOf(modelType) is not var (idKey, nameKey) || CastDataPointer(dataPointer) is not { } pointer) return null;
        List<GEUserData> all = [.. models.OfType<GEUserData>()];
        return all.Count == models.Count ? SerializeModel(pointer, idKey, nameKey, all) : Failure.Error<IList>("model is not GEUserData!");
    }

    public static GEUserDataAttribute? GetGEUserDataAttribute(Type udType) => udType.GetCustomAttribute<GEUserDataAttribute>()
        ?? Failure.Warning<GEUserDataAttribute>($"{udType.Name} has not GEUserDataAttribute");

    protected static string? GetGEModelIdFieldName(Type udType) => GetGEUserDataAttribute(udType)?.geModelIdFieldName;

    protected virtual string? GetGEModelNameFieldName(Type udType) => GetGEUserDataAttribute(udType)?.geModelNameFieldName;

    protected virtual T? CastData(object? data) => (T?)data;

    protected virtual T? CastDataPointer(object? dataPointer) => (T?)dataPointer;

    protected virtual IList? DeserializeModel(
        T data, Dictionary<string, GEModel> geModelsByName, string geModelIdFieldName, string geModelNameFieldName) =>
        new List<GEUserData>();

    protected virtual IList? SerializeModel(
        T dataPointer, string geModelIdFieldName, string geModelNameFieldName, List<GEUserData> models) => new List<object>();

    (string Id, string Name)? KeysOf(Type udType)
    {
        var (idKey, nameKey) = (GetGEModelIdFieldName(udType), GetGEModelNameFieldName(udType));
        if (string.IsNullOrEmpty(idKey)) Log.Error($"can not get geModelIdFieldName form {udType.Name}!");
        else if (string.IsNullOrEmpty(nameKey)) Log.Error($"can not get geModelNameFieldName form {udType.Name}!");
        else return (idKey, nameKey);
        return null;
    }
}
