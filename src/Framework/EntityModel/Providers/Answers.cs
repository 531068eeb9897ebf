/*
 * Answers that a provider sends at the end of a load, save or delete. Each carries the id of its
 * request so that the receiver can match them; a load reports failure by null models, the other
 * two by a result value.
 */
namespace Spindrift.Framework;

public sealed class ModelProvider_ModelsLoadingEventArgs(ModelsByType? models, object? requestId) : EventArgs
{
    /// <summary>The loaded models; null if the load failed.</summary>
    public readonly ModelsByType? models = models;
    public readonly object? requestId = requestId;

    public List<T>? getModels<T>() => getModels<T>(typeof(T));

    /// <summary>Returns all models of a class. Null, with a warning, if any has another type.</summary>
    public List<T>? getModels<T>(Type modelType)
    {
        if (models is null) return None("models == null!");
        // A class missing from the answer gives null, whereas a class that was loaded without any
        // models gives an empty list.
        if (!models.TryGetValue(modelType, out var found)) return None($"can not find {modelType.Name} models!");
        // A single model of another type, or a null entry, rejects the whole list instead of being
        // left out.
        foreach (var model in found)
            if (model is not T) return None($"{model?.GetType().Name} is not {typeof(T).Name}!");
        // A new list, so the receiver can change it without affecting the models in this answer.
        return [.. found.Cast<T>()];

        static List<T>? None(string why)
        {
            Log.Warning(why);
            return null;
        }
    }
}

public sealed class ModelProvider_ModelsSavingEventArgs(
    ModelsByType models, object? requestId, ModelProvider_ModelsSavingEventArgs.SavingResult savingResult) : EventArgs
{
    /// <summary>
    /// Success is 0 and therefore the default value.
    /// </summary>
    public enum SavingResult
    {
        success = 0,
        fail = 1,
    }

    public readonly ModelsByType models = models;
    public readonly object? requestId = requestId;
    public readonly SavingResult savingResult = savingResult;

    public bool IsSuccess => savingResult == SavingResult.success;
}

public sealed class ModelProvider_ModelsDeletingEventArgs(object? requestId, ModelProvider_ModelsDeletingEventArgs.DeletingResult result)
    : EventArgs
{
    public enum DeletingResult
    {
        success = 0,
        fail = 1,
    }

    public readonly object? requestId = requestId;
    public readonly DeletingResult result = result;

    public bool IsSuccess => result == DeletingResult.success;
}
