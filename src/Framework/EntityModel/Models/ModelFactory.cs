using System.Reflection;

namespace Spindrift.Framework;

public abstract class ModelFactory
{
    public virtual object? CreateModel(Type type) => CreateModel(type, []);

    /// <param name="args">What a constructor takes: mostly the id and the name.</param>
    public abstract object? CreateModel(Type type, object?[] args);
}

/// <summary>Calls the constructor that fits the arguments.</summary>
public class CommonGEModelFactory : ModelFactory
{
    public override object? CreateModel(Type type, object?[] args) =>
        type == typeof(PersistentPrefModel) && args is [int id, string name]
            ? new PersistentPrefModel(id, name)     // every start makes these, and need not wait for reflection
            : Activator.CreateInstance(type, args);
}

/// <summary>The same for arguments from outside: null when the constructor refuses them.</summary>
public sealed class DeepLinkModelFactory : CommonGEModelFactory
{
    public override object? CreateModel(Type type, object?[] args)
    {
        try
        {
            return base.CreateModel(type, args);
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }
}
