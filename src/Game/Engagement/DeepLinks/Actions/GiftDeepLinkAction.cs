using System.Security.Cryptography;
using System.Text;
using Spindrift.Shop;

namespace Spindrift.Engagement;

/// <summary>A gift that the server has described. Granting it and marking it as taken happen in the same frame.</summary>
public sealed class GiftDeepLinkAction(JSONNode data, string id) : AbstractDeepLinkAction(data, id)
{
    public const string TypeName = "gift";

    /// <summary>The goods of the gift. Unknown resources and amounts below 1 are left out.</summary>
    public List<UDModification> Modifications { get; } =
    [
        .. from item in data.Member("modifications")?.Childs ?? []
           let name = item.TextAt("resource")
           let count = item.GetInt("count", 0)
           where count > 0 && Products.Models?.Named<ResourceModel>(name) != null
           select UDModification.createUDModification(typeof(ResourceModel), name!, ResourceUserData.valueFieldName, null, count),
    ];

    public static bool IsTaken(string id) => Resolver.Need<PersistentPrefsManager>().GetInt(TakenKey(id), 0) > 0;

    /// <param name="done">Called once when the popup has closed, whether or not the gift was taken.</param>
    public void Execute(Action done)
    {
        var name = Data.TextAt("popup") is { } named && PopupsList.Current.IsPopupExist(named) ? named : GiftDeepLinkPopup.PopupName;
        Resolver.Need<IPopupManager>().OpenPopup(name, Fill, _ => done());
    }

    /// <summary>The key that marks the gift as taken. Keys appear in logs, so it has a hash of the id, which is worth a gift.</summary>
    static string TakenKey(string id) => "deeplink_gift_" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(id)), 0, 12);

    void Fill(Popup popup)
    {
        if (popup is not GiftDeepLinkPopup gift)
        {
            popup.ClosePopup();
            return;
        }
        gift.GiftMustBeApplied += Apply;
        gift.InitGift(Modifications);
    }

    void Apply()
    {
        if (!IsTaken(Id) && Resolver.Need<ImmortalInAppProductController>().Purchase(GiftDeepLinkPopup.ProductOf(Modifications)))
            Resolver.Need<PersistentPrefsManager>().SetInt(TakenKey(Id), 1, force: true);
    }
}
