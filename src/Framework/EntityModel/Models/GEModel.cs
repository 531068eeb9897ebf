namespace Spindrift.Framework;

public enum GEMStatus
{
    /// <summary>As it was loaded or saved.</summary>
    Actual = 0,
    Created = 1,
    Modified = 2,

    /// <summary>To be deleted from its storage.</summary>
    Removed = 3,

    /// <summary>Made and removed again before it was ever saved.</summary>
    Hidden = 4,
}

/// <summary>The name under which a class of models travels in modifications.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class GEModelAttribute(string geModelSynonym) : Attribute
{
    public string geModelSynonym { get; } = geModelSynonym;
}

/// <summary>A piece of the game's data, which play does not change. What the player has of it is its <see cref="userData"/>.</summary>
public class GEModel : BaseModel
{
    public DateTime CreatedAt, UpdatedAt;

    /// <summary>Null until the player's data has loaded, and for kinds of models that have none.</summary>
    public GEUserData? userData;

    string _name;
    GEMStatus _status = GEMStatus.Created;

    public GEModel(int id, string? name)
    {
        base.Id = id;
        _name = name ?? "";
    }

    /// <summary>With the status from before.</summary>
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

    /// <summary>What was never saved stays new when it is changed, and is hidden when it is removed.</summary>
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

    /// <summary>Its changes never leave this device.</summary>
    public virtual bool IsNonSynced => false;

    public override string ToString() => $"{GetType().Name} id:{Id} name:{Name} status:{status}";

    public override bool Equals(object? other) => base.Equals(other) && other is GEModel model && model.Id == Id && model.Name == Name;

    public override int GetHashCode() => Id ^ Name.GetHashCode(StringComparison.Ordinal);

    /// <summary>Past the rules of <see cref="status"/>: for those who load and file models.</summary>
    internal void ForceStatus(GEMStatus next)
    {
        var previous = _status;
        if (next == previous) return;
        _status = next;
        StatusChangedEvent?.Invoke(this, previous);
    }
}
