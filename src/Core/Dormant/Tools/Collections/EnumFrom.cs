namespace Spindrift.Dormant;

/// <summary>Says which type or settings asset offers the values for a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFrom(Type type, string assetName) : Attribute
{
    public readonly Type type = type;
    public readonly string assetName = assetName;

    public EnumFrom(Type type) : this(type, "") { }
}
