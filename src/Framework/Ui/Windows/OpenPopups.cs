namespace Spindrift.Framework;

/// <summary>The windows and popups that are open, from the oldest to the newest. They come and go by themselves.</summary>
public sealed class OpenPopups : IOpenPopupsRegistry
{
    readonly List<IUIDisplayWindow> _open = [];
    readonly HashSet<object> _expected = [];

    public static OpenPopups Current => Game.Shared<OpenPopups>();

    /// <summary>From the moment when one is asked for until it is out of sight.</summary>
    public bool IsAnyOpen => _open.Count > 0 || _expected.Count > 0;

    public IUIDisplayWindow? TopWindow => _open.Count > 0 ? _open[^1] : null;

    /// <summary>The one of a kind, while it is open.</summary>
    public T? Find<T>() where T : class, IUIDisplayWindow
    {
        foreach (var window in _open)
            if (window is T found) return found;
        return null;
    }

    public void CloseAll()
    {
        foreach (var window in _open.ToArray().Reverse()) window.HideWindow();
    }

    internal void Add(IUIDisplayWindow window)
    {
        _open.Remove(window);
        _open.Add(window);
    }

    internal void Remove(IUIDisplayWindow window) => _open.Remove(window);

    /// <summary>One is on its way.</summary>
    internal void Expect(object request) => _expected.Add(request);

    internal void StopExpecting(object request) => _expected.Remove(request);
}
