namespace Spindrift.Framework;

public interface IAsyncServerRequestResponseParser<out T>
{
    T? Parse(JSONNode? json);
}

/// <summary>Parses the answer into the public fields of a record. Null if it is empty or does not match.</summary>
public sealed class GenericPlinthResponseParser<T> : IAsyncServerRequestResponseParser<T> where T : class
{
    public T? Parse(JSONNode? json)
    {
        try
        {
            return json is { Count: > 0 } ? RecordJson.Read<T>(json.ToString()) : null;
        }
        catch (Exception)
        {
            return null;
        }
    }
}

public sealed class AsyncServerRequestNoParser : IAsyncServerRequestResponseParser<JSONNode>
{
    public JSONNode? Parse(JSONNode? json) => json;
}
