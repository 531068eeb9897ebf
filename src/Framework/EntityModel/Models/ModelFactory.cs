namespace Spindrift.Framework;

public abstract class ModelFactory
{
    public virtual object? CreateModel(Type type) => CreateModel(type, []);

    /// <param name="args">The constructor's arguments, usually id and name.</param>
    public abstract object? CreateModel(Type type, object?[] args);
}

/// <summary>Creates models with the constructor that matches the arguments.</summary>
public class CommonGEModelFactory : ModelFactory
{
    public override object? CreateModel(Type type, object?[] args) =>
        type == typeof(PersistentPrefModel) && args is [int id, string name]
            ? new PersistentPrefModel(id, name)     // created directly, since every start needs many and reflection is slow
            : Activator.CreateInstance(type, args);
}
