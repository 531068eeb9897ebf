namespace Spindrift.Framework;

/// <summary>The text of a persistent preference.</summary>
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

    /// <summary>Raised when any preference was written, changed or not, with its previous text.</summary>
    public static event Action<PersistentPrefUserData, string> ValueChanged
    {
        add => Game.Shared<Shared>().ValueChanged += value;
        remove => Game.Shared<Shared>().ValueChanged -= value;
    }

    public string data => _data.Value;

    /// <summary>When the text was written, in Unix seconds.</summary>
    internal int WrittenAt => _data.LastModificationTime;

    /// <summary>Creates a modification that sets the text; null if it is already set.</summary>
    public UDModification? CreateModification(string newParams) => newParams == data ? null : Writing(newParams);

    /// <summary>Sets the text directly, without a modification, so the server is not told.</summary>
    public void SetParameters(string newValue) => _data.SetValue(newValue, -1);

    internal UDModification Writing(string text) =>
        UDModification.createStringUDModification(typeof(PersistentPrefModel), null, Model.Name, DATA_FIELD_NAME, text);
}
