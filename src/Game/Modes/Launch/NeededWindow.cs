namespace Spindrift.Modes;

/// <summary>Opens windows that a run waits for, and reports if they cannot be shown.</summary>
public static class NeededWindow
{
    /// <param name="missed">Called in place of <paramref name="fill"/> if there is no such window, or a later request has taken it.</param>
    public static void Show<T>(PathAndBundleNamePair link, Action<T> fill, Action missed) where T : UIDisplayWindow
    {
        if (S.DI<IWindowsManager>() is not { } windows)
        {
            missed();
            return;
        }
        var isFilled = false;
        windows.ShowWindow<T>(link, window =>
        {
            isFilled = true;
            fill(window);
        });
        if (!isFilled) CoroutineRunner.Instance?.Run(Watch());

        IEnumerator Watch()
        {
            yield return windows.ShowWindowAsync(link);
            if (!isFilled) missed();
        }
    }
}
