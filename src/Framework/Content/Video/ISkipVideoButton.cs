namespace Spindrift.Framework;

/// <summary>A scene's own button for skipping a video. It must be registered as this interface.</summary>
public interface ISkipVideoButton : ISceneComponent
{
    event Action? onCLick;

    void Show();

    void Hide();
}
