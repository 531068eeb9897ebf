namespace Spindrift.Framework;

/// <summary>Shows windows from bundles. Each is created for a single showing.</summary>
public interface IWindowsManager : ISceneComponent
{
    /// <summary>Shows a window and waits until it has closed, or cannot be shown. If it is already open, it only waits.</summary>
    IEnumerator ShowWindowAsync(PathAndBundleNamePair link);

    void ShowWindow(PathAndBundleNamePair link);

    /// <summary>
    /// Shows a window and passes it to a function that fills it: after it is built and before it opens, or at once if it is already open.
    /// If there are several requests, the last one counts.
    /// </summary>
    void ShowWindow<T>(PathAndBundleNamePair link, Action<T> fill) where T : UIDisplayWindow;

    /// <summary>Makes a window available by its short name.</summary>
    void RegisterLink(PathAndBundleNamePair link);

    /// <summary>Like <see cref="ShowWindowAsync"/>, but by short name. Ends at once for an unknown name.</summary>
    IEnumerator ShowWindow(string shortName);
}
