using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>The web page around a game that is played in a browser. Other games have none.</summary>
public interface IWebPage
{
    /// <summary>Data from the page, such as where the player came from.</summary>
    JSONNode Environment { get; }

    void CaptureKeyboard();

    void ReleaseKeyboard();

    void ApplicationQuit();

    void ClearAllData();

    /// <summary>Makes the browser write files that it still holds in memory.</summary>
    void SyncFS();

    void OpenWindow(string link);
}
