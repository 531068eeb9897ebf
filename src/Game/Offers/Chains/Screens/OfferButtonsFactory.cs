/*
 * Turns a button name into a blueprint link, instantiates it and returns the OfferButton component
 * found on the instance. CreateButton builds on LoadButton by adding the button to a parent and
 * setting it up with the offer; both return null when loading fails.
 */
namespace Spindrift.Offers;

/// <summary>Creates the button named by an offer, for use outside the lobby's panels.</summary>
public sealed class OfferButtonsFactory(string buttonsFolder, string buttonsAssetBundle)
{
    public static OfferButtonsFactory CreateLobbyFactory() => new("Assets/_Project/Bundles/Common/OfferButtons", "res");

    /// <summary>
    /// With the lobby factory, the name Sale gives
    /// Assets/_Project/Bundles/Common/OfferButtons/Sale.blueprint in bundle res.
    /// </summary>
    public PathAndBundleNamePair LinkOf(string name) => new(name, $"{buttonsFolder}/{name}.blueprint", buttonsAssetBundle);

    public OfferButton? CreateButton(OfferModel offer, SceneObject parent)
    {
        if (LoadButton(offer.buttonName) is not { } button) return null;
        parent.Add(button.Object);
        button.Setup(offer);
        return button;
    }

    /// <summary>Creates a button without a parent.</summary>
    public OfferButton? LoadButton(string name)
    {
        var link = LinkOf(name);
        var made = new AssetReference(link).Instantiate();
        if (made?.Get<OfferButton>() is { } button) return button;
        var fault = made is null ? "Failed to load button" : "Loaded blueprint doesnt have OfferButton component";
        Log.Error($"{fault} {link.fullPath} from bundle {buttonsAssetBundle}");
        return null;
    }
}
