using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Named texts that belong to the player's progress, not to the device: they are saved and synchronised with it. Until the player's data
/// has loaded, they read as null and cannot be set.
/// </summary>
public sealed class PersistentPrefsManager : Component
{
    /// <summary>Texts that were set but are not in the player's data yet.</summary>
    readonly Dictionary<string, string> _pending = [];
    readonly List<UDModification> _delayed = [];

    public static PersistentPrefsManager? Instance => D.I<PersistentPrefsManager>().Live();

    /// <summary>While locked, writes wait unless they are forced, but can already be read.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            if (value || _delayed.Count == 0) return;
            UDModification[] waiting = [.. _delayed];
            _delayed.Clear();
            Entities!.getUserDataManager().applayUDModifications(waiting);
        }
    }

    /// <summary>The managers; null until the player's data has loaded for the first time.</summary>
    AbstractGEManager? Entities => field ??= D.I<AbstractGEManager>() is { HasLoaded: true } loaded ? loaded : null;

    /// <summary>Reads a text. An empty one counts as missing.</summary>
    public string? Get(string prefName, string? defaultValue = "")
    {
        if (Entities is null) return null;
        return (_pending.GetValueOrDefault(prefName) ?? Find(prefName)?.data) is { Length: > 0 } text ? text : defaultValue;
    }

    public void Set(string prefName, string value = "1", bool force = false)
    {
        if (Entities is not { } entities)
        {
            DebugConsole.Log("Writing persistent prefs " + prefName + " before userModelManagerInited", LogLevel.Warning);
            return;
        }
        if ((Find(prefName) ?? Create(entities.getModelManager(), prefName)) is not { } stored) return;
        // Drop earlier waiting writes, which would overwrite this one.
        if (force && _delayed.RemoveAll(waiting => waiting.model_name_id == prefName) > 0) _pending.Remove(prefName);
        if (value == _pending.GetValueOrDefault(prefName, stored.data)) return;

        _pending[prefName] = value;
        if (IsLocked && !force) _delayed.Add(stored.Writing(value));
        else entities.getUserDataManager().applayUDModification(stored.Writing(value));
    }

    public int GetInt(string prefName, int defaultValue = -1) =>
        int.TryParse(Get(prefName), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : defaultValue;

    public void SetInt(string prefName, int value = 1, bool force = false) =>
        Set(prefName, value.ToString(CultureInfo.InvariantCulture), force);

    /// <summary>Reads the Unix time of something that may be done once a day; 0 if it never was. Not far ahead of the clock.</summary>
    public int GetClaimTime(string prefName)
    {
        var stored = GetInt(prefName, 0);
        var time = StoredTime.Claim(stored);
        if (time != stored) SetInt(prefName, time);
        return time;
    }

    /// <summary>Whether the preference has ever been written, with any text.</summary>
    public bool HasKey(string prefName) => Entities?.getModelManager().Named<PersistentPrefModel>(prefName) != null;

    protected override void Wake() => PersistentPrefUserData.ValueChanged += OnPrefChanged;

    protected override void Destroyed() => PersistentPrefUserData.ValueChanged -= OnPrefChanged;

    static PersistentPrefUserData? Create(AbstractGEModelManager models, string name)
    {
        if (models.CreateModel(typeof(PersistentPrefModel), [-1, name]) is not { } model) return null;
        return (PersistentPrefUserData)(model.userData = new PersistentPrefUserData(model));
    }

    PersistentPrefUserData? Find(string name) =>
        Entities?.getModelManager().Named<PersistentPrefModel>(name)?.userData as PersistentPrefUserData;

    void OnPrefChanged(PersistentPrefUserData changed, string previous)
    {
        var name = changed.Model.Name;
        if (!_delayed.Exists(waiting => waiting.model_name_id == name)) _pending.Remove(name);
    }
}
