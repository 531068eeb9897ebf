/*
 * Names the events that popups report to the game's event bus, with the keys of their arguments,
 * and sends them. Each nested class pairs an event's name with its keys, and the opening code
 * passes both to Notify as key and value tuples. Notify builds the arguments and looks up the bus
 * on every call, so nothing here is kept between calls.
 */
namespace Spindrift.Framework;

public sealed partial class PopupManager
{
    /// <summary>Events that the manager sends to the game's event bus.</summary>
    public static class Events
    {
        public static class OpenPopup
        {
            public const string name = "PopupManager.openPopup";

            public static class Args
            {
                public const string popupType = "popupType", popupName = "popupName", openID = "openID", context = "context";
            }
        }

        public static class ClosePopup
        {
            public const string name = "PopupManager.closePopup";

            public static class Args
            {
                public const string popupType = "popupType", popupName = "popupName";
            }
        }

        public static class TryOpenShopPopup
        {
            public const string name = "PopupManager.TryOpenShopPopup";

            public static class Args
            {
                public const string popupName = "popupName";
            }
        }

        public static class FailedToOpenShopPopup
        {
            public const string name = "PopupManager.FailedToOpenShopPopup";

            public static class Args
            {
                public const string popupName = "popupName", reason = "reason";
            }
        }
    }

    /// <summary>
    /// Without a bus the event is dropped silently. A null value is left out, so a popup opened
    /// without a context sends three arguments, not four.
    /// </summary>
    void Notify(string eventId, params ReadOnlySpan<(string Key, string? Value)> values)
    {
        if (Resolver.Find<GameEventManager>() is not { } bus) return;
        var args = new GameEventsArgs(this);
        foreach (var (key, value) in values)
            if (value != null) args.SetArg(key, value);
        bus.Notify(bus.RegisterGameEvent(eventId), args);
    }
}
