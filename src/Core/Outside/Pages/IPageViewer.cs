namespace Spindrift.Core;

/// <summary>Shows a page in front of the game, with a button that closes it.</summary>
public interface IPageViewer
{
    /// <param name="failed">Called with a status and a message when the page cannot be loaded.</param>
    /// <param name="closed">Called once, whatever happens; at once for a page that was opened elsewhere.</param>
    void Show(string address, Action<int, string> failed, Action closed);
}
