namespace Spindrift.Leaderboards;

/// <summary>A tournament's stored state. It is kept on the server too; points not yet sent are in the player's data.</summary>
public partial class BaseTournamentController
{
    const string StateKey = "_state";

    ServerSidePrefs _serverPrefs = null!;
    (string? Kind, string Id, string State, string Scores) _keys = (null, "?", "", "");

    /// <summary>Raised with the new number of points.</summary>
    public event Action<int>? PlayersScoresChanged;

    public string Prefix => $"{tournament_prefix}_{id}";

    public int PrefsState
    {
        get => id == "" ? (int)States.STANDBY : _serverPrefs[Keys.State]?.AsInt ?? (int)States.STANDBY;
        set => SavePref(StateKey, value);
    }

    /// <summary>How often this kind of tournament has been started.</summary>
    public int SequenceNumber
    {
        get => GetIntPref("SN", 0);
        set => SavePref("SN", value);
    }

    /// <summary>The id of a tournament to resume, even if the server now runs another.</summary>
    public virtual string? UnfinishedTournament
    {
        get => _serverPrefs[$"{tournament_prefix}_UnfinishedTournament_"]?.Value;
        set => Store($"{tournament_prefix}_UnfinishedTournament_", value ?? "");
    }

    public bool NeedToShowStartConversation
    {
        get => _serverPrefs[$"{tournament_prefix}_ShowStartConv"]?.AsInt == 1;
        set => Store($"{tournament_prefix}_ShowStartConv", value ? "1" : "0");
    }

    public bool NeedToShowFinishConversation
    {
        get => _serverPrefs[$"{tournament_prefix}_ShowFinishConv"]?.AsInt == 1;
        set => Store($"{tournament_prefix}_ShowFinishConv", value ? "1" : "0");
    }

    /// <summary>True until it is set; setting any value makes it false for good.</summary>
    public bool FirstStart
    {
        get => !Preferences.Has($"{tournament_prefix}_firstStart");
        set => Preferences.Set($"{tournament_prefix}_firstStart", 0);
    }

    /// <summary>Points not yet sent to the server.</summary>
    public int PlayersScores
    {
        get => Prefs.GetInt(Keys.Scores, 0);
        set
        {
            if (value == PlayersScores) return;
            Prefs.SetInt(Keys.Scores, value);
            Events.Tell(PlayersScoresChanged, value);
        }
    }

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    /// <summary>The keys of the current tournament, cached because views read them in every frame.</summary>
    (string? Kind, string Id, string State, string Scores) Keys =>
        (_keys.Kind, _keys.Id) == (tournament_prefix, id) ? _keys : _keys = (tournament_prefix, id, Prefix + StateKey, $"{Prefix}_scores:");

    public bool HasPref(string key) => id != "" && _serverPrefs.HasKey(Prefix + key);

    public int GetIntPref(string key, int defaultValue) => HasPref(key) ? _serverPrefs[Prefix + key]!.AsInt : defaultValue;

    public string? GetPref(string key) => _serverPrefs[Prefix + key]?.Value;

    public void SavePref(string key, int value) => SavePref(key, value.ToString(StringTools.culture));

    public void SavePref(string key, string value)
    {
        if (id != "") Store(Prefix + key, value);
    }

    /// <summary>Stores a changed value. Each write is a request to the server.</summary>
    void Store(string key, string value)
    {
        if (_serverPrefs[key]?.Value != value) _serverPrefs[key] = value;
    }
}
