/*
 * Lays out sample widgets for the gallery, with All pairing each scene's name with the method that
 * builds it. Buttons and PlainCards compute fixed positions from enum values and indices, while
 * Small stacks rows made by Line from the chips, connectors and slots of both looks. New values of
 * the enums appear without a change here, but may need more room.
 */
using static Spindrift.Modes.DungeonButtonView;
using Rarity = Spindrift.Modes.DungeonRarityFrameView.Rarity;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: the dungeon's widgets in every kind and state, in both looks.</summary>
static class DungeonWidgetScenes
{
    static readonly bool[] s_skins = [true, false];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
        [("dungeon-buttons", Buttons), ("dungeon-widgets", Small), ("dungeon-plain-cards", PlainCards)];

    /// <summary>
    /// The state picks the column and the kind the row, with the plain look 800 lower: state 2 of
    /// kind 1 in the plain look is at 30 + 416 = 446 and 80 + 150 + 800 = 1030. The three buttons
    /// for sale stand in columns 1 to 3 of the same grid.
    /// </summary>
    static SceneObject Buttons() => GalleryStage.Showing(
    [
        .. from isGame in s_skins
           from kind in Enum.GetValues<Kind>()
           from state in Enum.GetValues<State>()
           select new DungeonButtonView(new PushButton($"{kind}")) { gameSkin = isGame, ButtonKind = kind, ButtonState = state }
               .At(30 + 208 * (int)state, 80 + 150 * (int)kind + (isGame ? 0 : 800), 188, 100),
        ForSale("Buy", Kind.Secondary, State.Normal, x: 238), ForSale("Bought", Kind.Success, State.Normal, x: 446),
        ForSale("Locked", Kind.Secondary, State.Disabled, x: 654),
    ]);

    static SceneObject ForSale(string word, Kind kind, State state, float x) =>
        new DungeonButtonView(new PushButton(word)) { purchaseSkin = true, ButtonKind = kind, ButtonState = state }.At(x, 1700, 188, 100);

    static SceneObject Small() => GalleryStage.Showing(new Column { Spacing = 90 }.In(Box.Fill(),
    [
        .. s_skins.SelectMany(static isGame => (SceneObject[])
        [
            Line(Enum.GetValues<DungeonChipView.Kind>().Select(kind => Chip(kind, isGame))),
            Line(Enum.GetValues<DungeonConnectorView.State>().Select(state => Way(state, isGame))),
            Line(Enum.GetValues<UpgradeOfferCardSlot>().SelectMany(slot => Slots(slot, isGame))),
        ]),
    ]));

    static SceneObject Line(IEnumerable<SceneObject> widgets) => new Row { Spacing = 50 }.In(Box.Across(110), [.. widgets]);

    static SceneObject Chip(DungeonChipView.Kind kind, bool isGame) =>
        new DungeonChipView(isGame) { ChipKind = kind, Label = { Text = $"{kind}" } }.Build();

    /// <summary>
    /// Plank and connector get boxes without size, so the holder of 180 by 90 is what takes up
    /// space in the row.
    /// </summary>
    static SceneObject Way(DungeonConnectorView.State state, bool isGame)
    {
        var way = new DungeonConnectorView(isGame) { ConnectorState = state };
        return new SceneObject("Way", Box.Of(180, 90)) { way.Plank(160).In(Box.Of(0, 0)), way.In(Box.Of(0, 0)) };
    }

    static IEnumerable<SceneObject> Slots(UpgradeOfferCardSlot slot, bool isGame)
    {
        // Each slot is shown empty and then with a perk of rank 2, whose card id is simply the
        // slot's number.
        foreach (var perk in (DungeonMapPerk?[])[null, new() { cardId = (int)slot, rank = 2 }])
        {
            var view = new DungeonSlotView(slot, isGame);
            yield return view.Build(92);
            // Runs only when the next element is asked for. Line reads the sequence to its end, so
            // the last slot is filled too; a caller that stopped early would leave it unfilled.
            view.Show(perk);
        }
    }

    /// <summary>One card of each rarity. Every other one is an upgrade, and the last is already purchased.</summary>
    static SceneObject PlainCards() => GalleryStage.Showing([.. Enum.GetValues<Rarity>().Select(static (rarity, i) =>
    {
        // The first cards of the catalogue serve as samples, so each index from 0 up to the last
        // rarity needs a config.
        var (card, config) = (new DungeonPerkCardView(gameLayout: false), CardsPerkCatalog.ConfigOf(i)!);
        // Three cards to a row, the second row shifted by half a step: card 2 is at 736, 160 and
        // card 4 at 16 + 360 + 180 = 556, 1000.
        var built = card.At(16 + 360 * (i % 3) + 180 * (i / 3), 160 + 840 * (i / 3));
        card.SetPerk(config.DisplayName, CardsPerkCatalog.IconOf(i), rarity, isUpgrade: i % 2 == 1,
            DungeonMapText.Get("dngm_rank", 1 + i % 2), config.DisplayDescription);
        card.PriceButton.Show(Kind.Secondary, State.Normal, $"{12 + 10 * i}");
        // Comes after the price is shown, because it hides the price button of the bought card.
        card.SetBought(rarity == Rarity.Legendary);
        return built;
    })]);
}
