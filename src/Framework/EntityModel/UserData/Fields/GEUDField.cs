namespace Spindrift.Framework;

/// <summary>One named value of a player's data.</summary>
public abstract class GEUDField(string name)
{
    public string Name => name;

    /// <summary>Changes less confirmed saves.</summary>
    public int changesCount { get; private set; }

    /// <summary>True counts one change more, false one less.</summary>
    public bool IsChanged
    {
        get => changesCount > 0;
        set => changesCount = Math.Max(0, changesCount + (value ? 1 : -1));
    }

    /// <summary>Who is told whenever the field holds something else, by whichever road.</summary>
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
