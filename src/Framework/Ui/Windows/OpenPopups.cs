namespace Spindrift.Framework;

/// <summary>The open windows and popups, oldest first. It is updated automatically.</summary>
public sealed class OpenPopups : IOpenPopupsRegistry
{
    readonly List<IUIDisplayWindow> _open = [];
    readonly HashSet<object> _expected = [];

    public static OpenPopups Current => Game.Shared<OpenPopups>();

    /// <summary>Whether any window or popup is open, from its request until it is no longer visible.</summary>
    public bool IsAnyOpen => _open.Count > 0 || _expected.Count > 0;

    public IUIDisplayWindow? TopWindow => _open.Count > 0 ? _open[^1] : null;

    /// <summary>Returns the open window or popup of a type; null if there is none.</summary>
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

    /// <summary>Announces a window or popup that is about to open.</summary>
    internal void Expect(object request) => _expected.Add(request);

    internal void StopExpecting(object request) => _expected.Remove(request);
}
