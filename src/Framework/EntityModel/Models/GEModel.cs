namespace Spindrift.Framework;

public enum GEMStatus
{
    /// <summary>Unchanged since it was loaded or saved.</summary>
    Actual = 0,
    Created = 1,
    Modified = 2,

    /// <summary>Waiting to be deleted from storage.</summary>
    Removed = 3,

    /// <summary>Created and removed again without ever being saved.</summary>
    Hidden = 4,
}

/// <summary>The name of a model class in modifications.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GEModelAttribute(string geModelSynonym) : Attribute
{
    public string geModelSynonym { get; } = geModelSynonym;
}

/// <summary>
/// An element of the game's data, which does not change during play. What the player has or has done of it is in <see cref="userData"/>.
/// </summary>
public class GEModel : BaseModel
{
    public DateTime CreatedAt, UpdatedAt;

    /// <summary>Null until the player's data has loaded, and for models without player data.</summary>
    public GEUserData? userData;

    string _name;
    GEMStatus _status = GEMStatus.Created;

    public GEModel(int id, string? name)
    {
        base.Id = id;
        _name = name ?? "";
    }

    /// <summary>Raised with the previous status.</summary>
    public event Action<GEModel, GEMStatus>? StatusChangedEvent;

    public Type thisModelType => GetType();

    [ModelField("id")]
    public override int Id
    {
        get => base.Id;
        set
        {
            if (value == base.Id) return;
            status = GEMStatus.Modified;
            base.Id = value;
        }
    }

    [ModelField("name")]
    public virtual string Name
    {
        get => _name;
        set
        {
            if ((value ?? "") == _name) return;
            status = GEMStatus.Modified;
            _name = value ?? "";
        }
    }

    public string name => Name;

    /// <summary>
    /// The model's status. A model that was never saved stays new when it changes, and becomes hidden when it is removed.
    /// </summary>
    public GEMStatus status
    {
        get => _status;
        set => ForceStatus((_status, value) switch
        {
            (GEMStatus.Created, GEMStatus.Modified) => GEMStatus.Created,
            (GEMStatus.Created, GEMStatus.Removed) => GEMStatus.Hidden,
            _ => value,
        });
    }

    public GEUserData? UserData { get => userData; set => userData = value; }

    /// <summary>Whether changes to its player data stay on this device.</summary>
    public virtual bool IsNonSynced => false;

    public override string ToString() => $"{GetType().Name} id:{Id} name:{Name} status:{status}";

    public override bool Equals(object? other) => base.Equals(other) && other is GEModel model && model.Id == Id && model.Name == Name;

    public override int GetHashCode() => Id ^ Name.GetHashCode(StringComparison.Ordinal);

    /// <summary>Sets the <see cref="status"/> without its rules, for code that loads and stores models.</summary>
    internal void ForceStatus(GEMStatus next)
    {
        var previous = _status;
        if (next == previous) return;
        _status = next;
        StatusChangedEvent?.Invoke(this, previous);
    }
}
