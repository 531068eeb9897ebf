namespace Spindrift.Framework;

/// <summary>
/// Preferences that the server stores too, and shows to other players. A local copy makes them available at any time. A key set on this
/// device takes precedence over the server's value until it has been sent.
/// </summary>
public sealed class ServerSidePrefs : GameParametersCollection
{
    public const string CacheKey = "ServerSidePrefsKey";
    public const float RetrySeconds = 20;

    const string UnsentKey = "ServerSidePrefsUnsent";

    readonly ServerSidePrefsServerApi? _server;
    readonly JSONClass _values;

    /// <summary>The keys not sent yet, each with the number of its last change.</summary>
    readonly JSONClass _unsent = Cached(UnsentKey);

    bool _isSyncing;

    public ServerSidePrefs(IAuthorizationServerApi? session, ServerSidePrefsServerApi? server) : base(Cached(CacheKey))
    {
        (_server, _values) = (server, (JSONClass)Node!);
        IsInited = server is null;
        session?.LoginSuccessCompletedEvent += (_, _) => Sync();
    }

    /// <summary>Whether the server's values have been loaded once; also true if there is no server.</summary>
    public bool IsInited { get; private set; }

    public bool HasUnsent => _unsent.Count > 0;

    /// <summary>The value of a key; null if it is missing.</summary>
    public new JSONNode? this[string key]
    {
        get => HasKey(key) ? _values[key] : null;
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            _values[key] = value;
            _unsent[key] = new JSONData(_unsent.GetInt(key, 0) + 1);
            Keep();
            Sync();
        }
    }

    public void SetValueToString(string key, object value) => this[key] = Convert.ToString(value, StringTools.culture) ?? "";

    static JSONClass Cached(string key) => Preferences.Has(key) ? StrictJson.ReadObject(Preferences.GetText(key)) ?? [] : [];

    void Keep()
    {
        Preferences.Set(CacheKey, StrictJson.Write(_values));
        Preferences.Set(UnsentKey, StrictJson.Write(_unsent));
        Saving.Soon();
    }

    void Sync()
    {
        if (_server is null || _isSyncing) return;
        _isSyncing = true;
        CoroutineRunner.ImmortalInstance?.Run(Exchange(_server));
    }

    /// <summary>
    /// Fetches the object, then sends it with the changes: the server replaces it as a whole, and other devices may have set other keys.
    /// </summary>
    IEnumerator Exchange(ServerSidePrefsServerApi server)
    {
        while (true)
        {
            var request = new AsyncJsonServerRequest(server.GetUserPref);
            yield return request;
            if (!request.HasError) Take(request.Response!);
            if (!request.HasError && HasUnsent)
            {
                var sent = _unsent.ToDictionary(static pair => pair.Key, static pair => pair.Value.AsInt);
                yield return request = new AsyncJsonServerRequest((ok, fail) => server.PutUserPref(ok, fail, _values));
                if (!request.HasError) Confirm(sent);
            }
            if (request.HasError) yield return Wait.RealSeconds(RetrySeconds);
            else if (!HasUnsent) break;
        }
        _isSyncing = false;
    }

    void Take(JSONNode fetched)
    {
        foreach (var (key, value) in fetched as JSONClass ?? [])
            if (!_unsent.ContainsKey(key)) _values[key] = value;
        IsInited = true;
        Keep();
    }

    void Confirm(Dictionary<string, int> sent)
    {
        foreach (var (key, change) in sent)
            if (_unsent[key].AsInt == change) _unsent.Remove(key);
        Keep();
    }
}
