/*
 * Stages the Cards tab with fixed levels, copies and gems, so that each named scene shows a known
 * state. Tab writes the saved data first, then creates the manager that reads it, and finally
 * builds the lobby. The lobby opens the cards screen after a short delay, and a scene's optional
 * extra step follows later, once there is a screen to act on.
 */
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Gallery: the Cards tab of a player with some progress.</summary>
static class CollectionScenes
{
    static readonly int s_frost = FrostAbility.Record.Id;

    /// <summary>The levels and copies that the shown cards get in turn.</summary>
    static readonly (int Level, int Copies)[] s_cards =
        [(6, 11), (5, 14), (2, 1), (4, 5), (5, 23), (3, 7), (3, 6), (2, 4), (4, 9), (2, 3), (1, 1), (3, 9), (1, 3)];

    /// <summary>
    /// The order matters: a record's index here is the deck slot it is saved to.
    /// </summary>
    static readonly AbilityRecord[] s_deck =
    [
        SawAbility.Record, ChainLightningAbility.Record, BurnAbility.Record, FrostAbility.Record, PowerAbility.Record, IncomeAbility.Record,
    ];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("cards", static () => Tab(hasDeck: false)),
        ("cards-first", static () => Tab(hasDeck: false, owned: 3)),
        ("cards-deck", static () => Tab(hasDeck: true)),
        ("card-info", static () => Tab(hasDeck: true, static () => CardInfoWindow.Open(s_frost, isFromSlot: true))),
        ("card-level-up", static () => Tab(hasDeck: false, LevelUp)),
        ("cards-bought", static () => Tab(hasDeck: true, static () => Find.First<CardShop>()?.PressBuyCard10())),
    ];

    static SceneObject Tab(bool hasDeck, Action? then = null, int owned = int.MaxValue)
    {
        var configs = CardsManager.Instance!.configCards;
        for (var i = 0; i < configs.Length; i++)
        {
            // The table repeats after its 13 entries, and cards from index owned onwards get level
            // 1 without copies. Levels are saved counting from zero, so 6 is stored as 5, and
            // CardTile adds the one back.
            var (level, copies) = i < owned ? s_cards[i % s_cards.Length] : (1, 0);
            Preferences.Set(CardsManager.Levels + configs[i].cardName, level - 1);
            Preferences.Set(CardsManager.Copies + configs[i].cardName, copies);
        }
        for (var i = 0; i < s_deck.Length; i++) Preferences.Set(CardsManager.SlotKey(i), s_deck[i].Id);
        // Enough for the ten cards of the last scene: they cost 200 and leave 148, which still
        // pays for one card but not for ten.
        Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Gems, 348);
        // A collection reads its saved data when it wakes, and replaces that of the game.
        var cards = new SceneObject("Cards") { new CardsManager { configCards = configs, _useDeck = hasDeck } };
        cards.OutlivesScenes = true;
        Game.Current.Root.Add(cards);
        var lobby = LobbyContext.Build();
        lobby.Add(GalleryStage.Does(static () => BarController.Instance!.OpenCardsScreen(), after: 0.2f));
        if (then != null) lobby.Add(GalleryStage.Does(then, after: 1));
        return lobby;
    }

    static void LevelUp()
    {
        CardInfoWindow.Open(s_frost, isFromSlot: false);
        if (CardInfoWindow.Instance is { } window) window.Object.Later(1.5f, window.UpgradeCard);
    }
}
