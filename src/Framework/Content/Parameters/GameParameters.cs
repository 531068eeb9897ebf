namespace Spindrift.Framework;

/// <summary>Gives a feature access to its parameter document. The instance registered as a service is that of "parameters".</summary>
public sealed class GameParameters : IGameParameters
{
    readonly ServerJsonParameters _source;

    public GameParameters(string type)
    {
        _source = Resolver.Need<ServerJsonParametersManager>()[type];
        _source.ChangedEvent += () => Events.Tell(OnChanged);
    }

    public event Action? OnChanged;

    public bool IsLoaded => _source.IsLoaded;

    /// <summary>
    /// The current values. They are replaced at every load, so read them at each use or again at <see cref="OnChanged"/>.
    /// </summary>
    public GameParametersCollection Data => _source.Data;

    public string GetString(string key, string defaultValue) => Data.GetString(key, defaultValue);

    public bool GetBool(string block, string key, bool defaultValue) => Data[block].GetBool(key, defaultValue);

    public int GetInt(string block, string key, int defaultValue) => Data[block].GetInt(key, defaultValue);

    public float GetFloat(string block, string key, float defaultValue) => Data[block].GetFloat(key, defaultValue);
}

public static class ServerParameterTypes
{
    public const string Ads = "ads", Parameters = "parameters", SpecialOffers = "special_offers";
}
