namespace Spindrift.Engine;

/// <summary>A switch, or one choice of a <see cref="ToggleGroup"/>.</summary>
public class Toggle : Control, IClickHandler
{
    [Stored] bool _value;

    /// <summary>Called after every change, except by <see cref="SetQuietly"/>.</summary>
    public Action<bool>? Changed;

    public ToggleGroup? Group
    {
        get;
        set
        {
            field = value;
            if (IsAwake && _value) value?.Follow(this, quietly: false);
        }
    }

    public bool Value
    {
        get => _value;
        set => Set(value, quietly: false);
    }

    /// <summary>Switches without calling <see cref="Changed"/>, for showing what is stored.</summary>
    public void SetQuietly(bool value) => Set(value, quietly: true);

    internal void Set(bool value, bool quietly)
    {
        if (_value == value) return;
        _value = value;
        if (!IsAwake) return;
        Group.Live()?.Follow(this, quietly);
        if (!quietly) Events.Tell(Changed, value);
    }

    protected internal override void Wake()
    {
        if (_value) Group.Live()?.Follow(this, quietly: true);
    }

    void IClickHandler.Click(Pointer finger)
    {
        if (IsUsable && !(_value && Group.Live() is { MayBeEmpty: false })) Value = !Value;
    }
}
