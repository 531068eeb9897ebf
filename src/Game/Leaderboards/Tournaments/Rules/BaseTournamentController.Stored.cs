namespace Spindrift.Leaderboards;

/// <summary>What it remembers. The states are kept on the server too; points that have not arrived there, in the player's data.</summary>
public partial class BaseTournamentController
{
    const string StateKey = "_state";

    ServerSidePrefs _serverPrefs = null!;
    (string? Kind, string Id, string State, string Scores) _keys = (null, "?", "", "");

    /// <summary>With the new number.</summary>
    public event Action<int>? PlayersScoresChanged;

    public string Prefix => $"{tournament_prefix}_{id}";

    public int PrefsState
    {
        get => id == "" ? (int)States.STANDBY : _serverPrefs[Keys.State]?.AsInt ?? (int)States.STANDBY;
        set => SavePref(StateKey, value);
    }

    /// <summary>How often this tournament has begun.</summary>
    public int SequenceNumber
    {
        get => GetIntPref("SN", 0);
        set => SavePref("SN", value);
    }

    /// <summary>The id of one that is to be taken up again, whatever the server has running by then.</summary>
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

    /// <summary>Setting it, to whatever, ends it.</summary>
    public bool FirstStart
    {
        get => !Preferences.Has($"{tournament_prefix}_firstStart");
        set => Preferences.Set($"{tournament_prefix}_firstStart", 0);
    }

    /// <summary>The points that the server does not have yet.</summary>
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

    /// <summary>Views ask in every frame, so these two are put together once for a tournament.</summary>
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

    /// <summary>Each write is a call to the server.</summary>
    void Store(string key, string value)
    {
        if (_serverPrefs[key]?.Value != value) _serverPrefs[key] = value;
    }
}
