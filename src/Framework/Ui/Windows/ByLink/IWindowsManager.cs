namespace Spindrift.Framework;

/// <summary>Shows windows that come from bundles. Each is made for one showing.</summary>
public interface IWindowsManager : ISceneComponent
{
    /// <summary>Ends when the window has closed, or cannot be shown. One that is showing already is waited for.</summary>
    IEnumerator ShowWindowAsync(PathAndBundleNamePair link);

    void ShowWindow(PathAndBundleNamePair link);

    /// <summary>
    /// Hands the window what it is to show: once it is built and before it opens, or at once when it is open. The last request counts.
    /// </summary>
    void ShowWindow<T>(PathAndBundleNamePair link, Action<T> fill) where T : UIDisplayWindow;

    /// <summary>Makes it known by its short name.</summary>
    void RegisterLink(PathAndBundleNamePair link);

    /// <summary>Like <see cref="ShowWindowAsync"/>; it ends at once for a name that is not known.</summary>
    IEnumerator ShowWindow(string shortName);
}
