using System.Reflection;

namespace Spindrift.Dormant;

/// <summary>For arguments from outside: returns null if the constructor throws.</summary>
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
