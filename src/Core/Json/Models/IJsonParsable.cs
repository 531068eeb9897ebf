namespace Spindrift.Core;

/// <summary>An object that writes and reads its own data. <see cref="JsonParsableUtility"/> adds the name of its type.</summary>
public interface IJsonParsable
{
    JSONNode ClassDataToJson();

    /// <summary>Reads the data. Returns false when it does not fit.</summary>
    bool InitFromJson(JSONNode node);
}
