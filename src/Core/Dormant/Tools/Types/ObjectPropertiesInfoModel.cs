namespace Spindrift.Dormant;

public sealed class ObjectPropertiesInfoModel
{
    /// <summary>By the name of the data field.</summary>
    public Dictionary<string, Type> ModelPropertyTyps = [];
}
