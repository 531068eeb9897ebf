namespace Spindrift.Dormant;

public sealed class ObjectPropertiesInfoModel
{
    /// <summary>The types of the properties, by the name of their data field.</summary>
    public Dictionary<string, Type> ModelPropertyTyps = [];
}
