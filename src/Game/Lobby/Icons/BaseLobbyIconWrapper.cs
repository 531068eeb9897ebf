using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The container of one icon in its panel. It is reused for another icon after the first has left.</summary>
public sealed class BaseLobbyIconWrapper : Component
{
    public event Action<BaseLobbyIconWrapper>? OnHide, OnShow;

    /// <summary>The icon in this container; null while it is free.</summary>
    public BaseLobbyIcon? Icon { get; private set; }

    public bool IsActive => Object.ActiveSelf;

    public void SetIcon(BaseLobbyIcon icon)
    {
        Object.Add(icon.Object);
        (icon.Object.Position, icon.Object.Scale) = (Vector3.Zero, Vector3.One);
        Icon = icon;
        icon.OnHide += Hidden;
        icon.OnShow += Shown;
    }

    public void SetActive(bool active)
    {
        if (IsDestroyed || active == IsActive) return;
        Object.ActiveSelf = active;
        if (active && Object.Active) Object.PopIn();
    }

    internal void Deinit()
    {
        LetGo();
        SetActive(false);
    }

    /// <summary>Also closes the gap of an icon that was destroyed before it ever woke.</summary>
    protected override void LateUpdate()
    {
        if (Icon is { IsDestroyed: true }) Hidden(Icon);
    }

    protected override void Destroyed() => LetGo();

    void LetGo()
    {
        Icon?.OnHide -= Hidden;
        Icon?.OnShow -= Shown;
        Icon = null;
    }

    void Hidden(BaseLobbyIcon icon) => Events.Tell(OnHide, this);

    void Shown(BaseLobbyIcon icon) => Events.Tell(OnShow, this);
}
