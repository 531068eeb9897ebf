namespace Spindrift.Framework;

/// <summary>A named value in the player's data.</summary>
public abstract class GEUDField(string name)
{
    public string Name => name;

    /// <summary>The number of changes minus confirmed saves.</summary>
    public int changesCount { get; private set; }

    /// <summary>Whether there are unsaved changes. Setting true adds a change, false removes one.</summary>
    public bool IsChanged
    {
        get => changesCount > 0;
        set => changesCount = Math.Max(0, changesCount + (value ? 1 : -1));
    }

    /// <summary>Notified whenever the field's value changes, for any reason.</summary>
    internal GEUserData? Owner { get; set; }

    public void MarkAsSaved() => IsChanged = false;

    public abstract void Reset();

    public abstract bool IsDefault();

    private protected void Store<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value)) return;
        place = value;
        Owner?.OnFieldWritten();
    }
}
