namespace Spindrift.Framework;

/// <summary>A scene that has a way of its own to skip a video registers it under this.</summary>
public interface ISkipVideoButton : ISceneComponent
{
    event Action? onCLick;

    void Show();

    void Hide();
}
