namespace Spindrift.Dormant;

/// <summary>Says from which type or settings asset the values of a setting are chosen.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFrom(Type type, string assetName) : Attribute
{
    public readonly Type type = type;
    public readonly string assetName = assetName;

    public EnumFrom(Type type) : this(type, "") { }
}
