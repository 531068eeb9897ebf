using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// Named texts that belong to the player's progress rather than to the device: they are saved with it and travel with it. Until the
/// player's data has loaded they read as null, and what is set is dropped.
/// </summary>
public sealed class PersistentPrefsManager : Component
{
    /// <summary>What was set and has not arrived in the player's data yet.</summary>
    readonly Dictionary<string, string> _pending = [];
    readonly List<UDModification> _delayed = [];

    public static PersistentPrefsManager? Instance => D.I<PersistentPrefsManager>().Live();

    /// <summary>While it is locked, writes wait unless they are forced. They are read back all the same.</summary>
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

    /// <summary>Null until the player's data has first been there.</summary>
    AbstractGEManager? Entities => field ??= D.I<AbstractGEManager>() is { HasLoaded: true } loaded ? loaded : null;

    /// <summary>An empty text counts as none.</summary>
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
        // What was set earlier must not come after this.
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

    /// <summary>From its first write on, whatever the text.</summary>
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
