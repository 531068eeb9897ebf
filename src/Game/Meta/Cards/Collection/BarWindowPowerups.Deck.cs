namespace Spindrift.Meta;

/// <summary>The slots of the deck, and the two hints that can replace the heading of the page.</summary>
public sealed partial class BarWindowPowerups
{
    readonly SceneObject _tutorial = new("Tutorial", Box.Fill(), active: false), replaceObject = new("Replace", Box.Fill(), active: false);
    BarPowerupActiveCard[] activeCards = [];
    int _replaceCardCacheId;

    /// <summary>Whether the page points to the collection, after a press on an empty slot.</summary>
    public bool TutorialActivated => _tutorial.ActiveSelf;

    /// <summary>The slots of the deck; empty when no deck is used.</summary>
    public IReadOnlyList<BarPowerupActiveCard> Slots => activeCards;

    public void CardSet(int cardIndex)
    {
        if (!_cards.HasCardInActive(cardIndex)) _cards.SetNewCard(cardIndex);
        UpdateCards();
    }

    public void CardClear(int cardIndex)
    {
        _cards.ClearCardFromActive(cardIndex);
        UpdateCards();
    }

    /// <summary>Starts or ends the choice of the card that a new one replaces when the deck is full.</summary>
    public void ActivateReplaceField(bool active, int newCardIndex)
    {
        _replaceCardCacheId = newCardIndex;
        replaceObject.ActiveSelf = active;
        foreach (var slot in activeCards) slot.ReplaceAnimation(active);
        ShowHeading();
    }

    public void PressCancelReplace() => ActivateReplaceField(false, 0);

    public void ReplaceCardSet(int slotIndex)
    {
        _cards.SetReplaceCard(_replaceCardCacheId, slotIndex);
        PressCancelReplace();
        UpdateCards();
    }

    public void ActivateTutorial(bool active)
    {
        _tutorial.ActiveSelf = active;
        ShowHeading();
    }

    void ShowHeading() => _heading.Alpha = _tutorial.ActiveSelf || replaceObject.ActiveSelf ? 0 : 1;

    SceneObject Deck()
    {
        activeCards = [.. Enumerable.Range(0, CardsManager.DeckSlots).Select(id => new BarPowerupActiveCard(this, id))];
        var slots = new Grid { Columns = 4, Cell = new(238, 142), Spacing = new(16, 22), Padding = new Insets(0, 22, 0, 0) };
        return new WellFace { Radius = 40, Darkness = 0.4f }.In(Box.Of(1036, 348), [.. activeCards.Select(static slot => slot.Layout())])
            .With(slots);
    }

    SceneObject[] DeckHints()
    {
        _tutorial.Add(Fonts.Action(40, Palette.SaffronHi).Says().Shrinks().In(Box.Fill(left: 50, right: 50)).Key("cards_pick_for_slot")
            .With(new PulseAnimationExtended { pulse = true }));
        replaceObject.Add([
            Fonts.Action(40, Palette.SaffronHi).Says(align: TextAlign.Left).Shrinks().In(Box.Fill(right: 250)).Key("cards_pick_to_replace"),
            new PushButton { Tones = Tones.Neutral, TextSize = 32, Clicked = PressCancelReplace }.At(770, -6, 230, 62).Key("cards_cancel"),
        ]);
        return [_tutorial, replaceObject];
    }
}
