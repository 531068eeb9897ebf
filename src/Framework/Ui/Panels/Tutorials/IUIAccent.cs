namespace Spindrift.Framework;

/// <summary>Draws the eye to an object. A scene need not have one.</summary>
public interface IUIAccent
{
    void Show(SceneObject node);

    void Hide(SceneObject node);
}
