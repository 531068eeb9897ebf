namespace Spindrift.Framework;

/// <summary>The windows that are open, from the oldest to the newest. They come and go by themselves.</summary>
public sealed class OpenPopups : IOpenPopupsRegistry
{
    readonly List<IUIDisplayWindow> _open = [];

    public static OpenPopups Current => Game.Shared<OpenPopups>();

    public bool IsAnyOpen => _open.Count > 0;

    public IUIDisplayWindow? TopWindow => _open.Count > 0 ? _open[^1] : null;

    public void CloseAll()
    {
        foreach (var window in _open.ToArray().Reverse()) window.HideWindow();
    }

    internal void Add(IUIDisplayWindow window) => _open.Add(window);

    internal void Remove(IUIDisplayWindow window) => _open.Remove(window);
}
