namespace Spindrift.Core;

/// <summary>Shows a page in front of the game.</summary>
public interface IPageViewer
{
    /// <param name="closeText">What its button says.</param>
    /// <param name="failed">With a status and a message, when the page cannot be had.</param>
    /// <param name="closed">Told once, whatever happens; at once for a page that went elsewhere.</param>
    void Show(string address, string closeText, Action<int, string> failed, Action closed);
}
