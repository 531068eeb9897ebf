using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// The page of the Cards tab: the player's collection and, if one is used, the deck above it. It updates itself when the <see
/// cref="CardsManager"/> changes.
/// </summary>
public sealed partial class BarWindowPowerups : Component
{
    /// <summary>Seconds between the cards that pop in when the page opens.</summary>
    const float Stagger = 0.022f;

    sealed class Shared
    {
        public BarWindowPowerups? Instance;
    }

    readonly CardsManager _cards = CardsManager.Instance!;
    readonly CanvasGroup _heading = new();
    readonly BarPowerupInventoryCard[] inventoryCards;
    readonly Label _owned = Fonts.Body(38, Palette.Foam).Says(align: TextAlign.Right);
    readonly Label _more = Fonts.BodyLight(38, Palette.Mist).Tells(align: TextAlign.Centre).Shrinks(28);

    BarWindowPowerups()
    {
        inventoryCards = [.. _cards.configCards.Select((_, id) => new BarPowerupInventoryCard(this, id))];
        var follower = this.Follow(UpdateCards).Language();
        foreach (var id in Enumerable.Range(0, inventoryCards.Length))
            follower.Value(() => (_cards.Standing(id), _cards.HasCardInActive(id)));
    }

    /// <summary>The page of the current lobby; null until the tab has been opened.</summary>
    public static BarWindowPowerups? Instance => Game.Shared<Shared>().Instance.Live();

    public static SceneObject Page() => new BarWindowPowerups().Layout();

    /// <summary>The button of a card by its name in the catalogue; null while the player does not own the card.</summary>
    public BarPowerupInventoryCard? CardOf(string cardName) =>
        Array.Find(inventoryCards, card => card.Object.Name == cardName && card.IsOwned);

    public void UpdateCards()
    {
        foreach (var card in inventoryCards) card.FillView();
        foreach (var slot in activeCards) slot.UpdateState();
        var owned = inventoryCards.Count(static card => card.IsOwned);
        _owned.Text = Loc.Format("cards_owned", owned, inventoryCards.Length);
        _more.Object.ActiveSelf = owned < inventoryCards.Length;
    }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override void Enable()
    {
        ActivateTutorial(false);
        foreach (var (place, card) in inventoryCards.Index()) card.Object.PopIn(Stagger * place);
    }

    SceneObject Layout()
    {
        // Without a deck there is more room, so the cards are larger.
        var (columns, cell) = _cards.UseDeck ? (5, new Vector2(188, 280)) : (4, new Vector2(232, 306));
        var grid = new Grid { Columns = columns, Cell = cell, Spacing = new(_cards.UseDeck ? 15 : 24, 28), LastLine = TextAlign.Left };
        var collection = grid.In(Box.Across(), [.. inventoryCards.Select(card => card.Layout(cell))]);
        var list = new Column { Spacing = 22, Padding = new Insets(0, 6, 0, 50) }.In(Box.FromTop(width: Screen.CanvasWidth));
        if (_cards.UseDeck) list.Add(Deck());
        list.Add([Heading(), collection]);
        if (_cards.UseDeck) list.Add(_more.In(Box.Of(960, 60)).Key("cards_more_in_chests"));
        else collection.Add(InTheRest(grid));
        var page = this.In(Box.Fill(),
            Fonts.Display(100, Palette.White).Lifted().Says().Shrinks(50).In(Box.On(0.5f, 1, 960, 120, y: -76)).Key("cards_title"),
            list.Scrolls(Box.Fill(top: 136, bottom: -34)));
        if (_cards.UseDeck) page.Add(new CardShop(grid));
        return page;
    }

    /// <summary>Says in the free cells of the last line where cards come from.</summary>
    SceneObject InTheRest(Grid grid)
    {
        _more.Anchor = TextAnchor.Middle;
        var free = grid.Columns - inventoryCards.Length % grid.Columns;
        var width = free * (grid.Cell.X + grid.Spacing.X) - grid.Spacing.X;
        return new SceneObject("More", Box.Fill()) { _more.At(40, 0, width - 80, grid.Cell.Y).Key("cards_more_in_chests") };
    }

    SceneObject Heading() => new("Heading", Box.Of(1000, 56))
    {
        new SceneObject("Owned", Box.Fill())
        {
            _heading,
            Fonts.Label(42).Says(align: TextAlign.Left).In(Box.Fill()).Key("cards_collection"), _owned.In(Box.Fill()),
        },
        _cards.UseDeck ? DeckHints() : [],
    };
}
