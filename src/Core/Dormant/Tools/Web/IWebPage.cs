using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>The page around a game that is played in a browser. No other game has one.</summary>
public interface IWebPage
{
    /// <summary>What the page knows, such as where the player came from.</summary>
    JSONNode Environment { get; }

    void CaptureKeyboard();

    void ReleaseKeyboard();

    void ApplicationQuit();

    void ClearAllData();

    /// <summary>Writes what the browser still holds back.</summary>
    void SyncFS();

    void OpenWindow(string link);
}
