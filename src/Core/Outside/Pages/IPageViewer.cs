namespace Spindrift.Core;

/// <summary>Shows a page in front of the game, with a button that closes it.</summary>
public interface IPageViewer
{
    /// <param name="failed">With a status and a message, when the page cannot be had.</param>
    /// <param name="closed">Told once, whatever happens; at once for a page that went elsewhere.</param>
    void Show(string address, Action<int, string> failed, Action closed);
}
