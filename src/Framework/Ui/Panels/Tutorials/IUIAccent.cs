namespace Spindrift.Framework;

/// <summary>Highlights an object. Not every scene has one.</summary>
public interface IUIAccent
{
    void Show(SceneObject node);

    void Hide(SceneObject node);
}
