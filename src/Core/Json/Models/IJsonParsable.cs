namespace Spindrift.Core;

/// <summary>Writes and reads its own data. <see cref="JsonParsableUtility"/> adds the name of its type.</summary>
public interface IJsonParsable
{
    JSONNode ClassDataToJson();

    /// <summary>False when the data does not fit.</summary>
    bool InitFromJson(JSONNode node);
}
