namespace Spindrift.Framework;

/// <summary>Short methods for opening popups.</summary>
public static class Popups
{
    /// <summary>
    /// Opens a popup that is listed under its class name: <c>Popups.Open&lt;GiftPopup&gt;(gift => gift.Setup(prize))</c>.
    /// </summary>
    /// <param name="done">Always called once: with the closed popup, or with null if it could not open.</param>
    public static void Open<T>(Action<T>? fill = null, Action<T?>? done = null, bool hidePreviousPopup = true) where T : Popup =>
        Resolver.Need<IPopupManager>().OpenPopup(
            typeof(T).Name, popup => fill?.Invoke((T)popup), popup => done?.Invoke(popup as T), hidePreviousPopup: hidePreviousPopup);

    /// <summary>Opens a popup and waits until it has closed or could not open.</summary>
    public static IEnumerator OpenAndWait(
        string name, Action<Popup>? fill = null, Action<Popup?>? done = null, string? context = null, bool hidePreviousPopup = true)
    {
        var isOver = false;
        Resolver.Need<IPopupManager>().OpenPopup(name, fill, Done, context: context, hidePreviousPopup: hidePreviousPopup);
        while (!isOver) yield return null;

        void Done(Popup? popup)
        {
            isOver = true;
            done?.Invoke(popup);
        }
    }
}
