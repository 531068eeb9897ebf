/*
 * Builds gallery scenes of the key chests on top of a lobby whose key balance is set beforehand.
 * InLobby prepares the balance, builds the lobby and runs an action after a delay; Opened adds a
 * second, later action that opens chests through the popup's own TryOpen.
 */
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Gallery: the chests in the lobby, their prizes, and the offer of keys with a pack or with the ad first.</summary>
static class KeyChestScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("key-chests", static () => InLobby(keys: 47, KeyChestsPopup.Show)),
        ("key-chests-one", static () => Opened(keys: 14, ChestOffer.Rare, 1)),
        ("key-chests-ten", static () => Opened(keys: 200, ChestOffer.Epic, KeyChestsPopup.MultiOpen)),
        ("keys-short", static () => InLobby(keys: 3, static () => KeysShortagePopup.Show(ChestType.COMM, 30, null))),
        ("keys-short-ad", static () => InLobby(keys: 13, static () => KeysShortagePopup.Show(ChestType.EPIC, 18, null), after: 1.5f)),
    ];

    /// <summary>
    /// The popup is requested after 0.3 and searched for after 1, so it has time to appear; if it
    /// is not found, nothing is opened.
    /// </summary>
    static SceneObject Opened(int keys, ChestOffer chest, int count) => InLobby(keys, KeyChestsPopup.Show)
        .With(GalleryStage.Does(() => Find.First<KeyChestsPopup>()?.TryOpen(chest, count), after: 1));

    static SceneObject InLobby(int keys, Action open, float after = 0.3f)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", "LVL6", 6, save: false);
        variables.SetCurrency(Currency.Keys, keys);
        return LobbyContext.Build().With(GalleryStage.Does(open, after));
    }
}
