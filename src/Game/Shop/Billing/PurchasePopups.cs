/*
 * Opens purchase messages in two ways: Tell fills a popup with any text, while Open shows one by
 * the name under which Declare registered it.
 */
namespace Spindrift.Shop;

public static class PurchasePopups
{
    public const string NotSupported = "PurchasesNotSupportedPopup", Unavailable = "PurchasesUnavailablePopup";

    /// <summary>Shows the text of a key under the title "Purchases".</summary>
    public static void Tell(string key) => Popups.Open<MessagePopup>(popup => Fill(popup, key));

    /// <summary>
    /// Does nothing if there is no popup manager.
    /// </summary>
    public static void Open(string name) => Resolver.Find<IPopupManager>()?.OpenPopup(name);

    internal static void Declare()
    {
        PopupsList.Add(NotSupported, static () => new Notice("purchases_not_supported"));
        PopupsList.Add(Unavailable, static () => new Notice("purchases_unavailable"));
    }

    static void Fill(MessagePopup popup, string key) => popup.Setup(Loc.Get(key), Loc.Get("purchases_title"));

    sealed class Notice(string key) : MessagePopup
    {
        protected override SceneObject Layout()
        {
            var layout = base.Layout();
            // A popup opened by name gets no setup callback as in Tell, so it fills in its own
            // text here.
            Fill(this, key);
            return layout;
        }
    }
}
