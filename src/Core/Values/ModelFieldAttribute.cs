namespace Spindrift.Core;

/// <summary>Names the data field that belongs to a property of a model.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ModelFieldAttribute(string fieldName) : Attribute
{
    public readonly string fieldName = fieldName;
}
