/*
 * Supplies the object under which WindowsList.Load places the windows it builds; registering in
 * Wake makes it available to that lookup.
 */
namespace Spindrift.Framework;

public interface IUIWindowParentProvider : ISceneComponent
{
    SceneObject GetParent(Type enumType);
}

/// <summary>Makes its object the parent of all windows.</summary>
public sealed class UIWindowParentProvider : Component, IUIWindowParentProvider
{
    public SceneObject GetParent(Type enumType) => Object;

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(IUIWindowParentProvider), this);
}
