namespace Spindrift.Framework;

/// <summary>The short ways to open a popup.</summary>
public static class Popups
{
    /// <summary>One that is listed under the name of its class: <c>Popups.Open&lt;GiftPopup&gt;(gift => gift.Setup(prize))</c>.</summary>
    /// <param name="done">Called once, whatever happens: with the closed popup, or with null when there was none.</param>
    public static void Open<T>(Action<T>? fill = null, Action<T?>? done = null, bool hidePreviousPopup = true) where T : Popup =>
        Resolver.Need<IPopupManager>().OpenPopup(
            typeof(T).Name, popup => fill?.Invoke((T)popup), popup => done?.Invoke(popup as T), hidePreviousPopup: hidePreviousPopup);

    /// <summary>For a routine: opens it, and ends when it has closed or cannot open.</summary>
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
