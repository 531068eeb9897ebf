namespace Spindrift.Framework;

/// <summary>The text of one persistent preference.</summary>
[GEUserData("modelId", "name")]
public sealed class PersistentPrefUserData : GEUserData
{
    public const string UD_TABLE_NAME = "PersistentPrefsUD", DATA_FIELD_NAME = "data";

    sealed class Shared
    {
        public Action<PersistentPrefUserData, string>? ValueChanged;
    }

    readonly GEUDFieldString _data;

    public PersistentPrefUserData(GEModel model) : base(model)
    {
        _data = Add(new GEUDFieldString(DATA_FIELD_NAME, ""));
        _data.ValueChangeEvent += (_, previous) => Events.Tell(Game.Shared<Shared>().ValueChanged, this, previous);
    }

    /// <summary>Any preference was written, changed or not. With its text from before.</summary>
    public static event Action<PersistentPrefUserData, string> ValueChanged
    {
        add => Game.Shared<Shared>().ValueChanged += value;
        remove => Game.Shared<Shared>().ValueChanged -= value;
    }

    public string data => _data.Value;

    /// <summary>Unix seconds.</summary>
    internal int WrittenAt => _data.LastModificationTime;

    /// <summary>Null when it has that text already.</summary>
    public UDModification? CreateModification(string newParams) => newParams == data ? null : Writing(newParams);

    /// <summary>Past the modifications: the server never hears of it.</summary>
    public void SetParameters(string newValue) => _data.SetValue(newValue, -1);

    internal UDModification Writing(string text) =>
        UDModification.createStringUDModification(typeof(PersistentPrefModel), null, Model.Name, DATA_FIELD_NAME, text);
}
