namespace Spindrift.Framework;

public interface IUIWindowParentProvider : ISceneComponent
{
    SceneObject GetParent(Type enumType);
}

/// <summary>Windows of every kind go onto its object.</summary>
public sealed class UIWindowParentProvider : Component, IUIWindowParentProvider
{
    public SceneObject GetParent(Type enumType) => Object;

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(IUIWindowParentProvider), this);
}
