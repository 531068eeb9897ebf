using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// A card of the collection. It glows and has an arrow while it can be levelled up. A press opens its window. One that the player does not
/// own yet is a dark place with its shadow.
/// </summary>
public sealed class BarPowerupInventoryCard : Button
{
    readonly BarWindowPowerups _page;
    readonly int _id;
    readonly CardTile _tile = new();
    readonly SceneObject m_upgradeArrow = new Icon(Icons.Up).In(Box.On(1, 1, 68, 68, x: -20, y: -14));
    readonly FlyAnimation m_upgradeArrowAnimation;
    SceneObject _face = null!, _missing = null!;

    internal BarPowerupInventoryCard(BarWindowPowerups page, int id)
    {
        (_page, _id, Clicked) = (page, id, PressButton);
        m_upgradeArrowAnimation = new FlyAnimation { m_rt = m_upgradeArrow, m_offsetFly = new(0, 12), m_speed = 1.1f };
    }

    public bool CanUpgrade { get; private set; }

    /// <summary>Whether the player owns the card, so that it can be looked at.</summary>
    public bool IsOwned { get; private set; }

    static CardsManager Cards => CardsManager.Instance!;

    public void FillView()
    {
        var card = Cards.Standing(_id);
        CanUpgrade = card.CanUpgrade;
        // With a deck, the collection shows all owned cards so that the player can choose from them.
        IsOwned = Cards.CardOpened(_id) && (Cards.UseDeck || Cards.HasCardInActive(_id));
        (Interactable, _face.ActiveSelf, _missing.ActiveSelf) = (IsOwned, IsOwned, !IsOwned);
        if (!IsOwned) return;
        _tile.Show(card);
        _tile.Light(CanUpgrade);
        m_upgradeArrow.ActiveSelf = CanUpgrade;
        m_upgradeArrowAnimation.Fly(CanUpgrade);
    }

    public void PressButton()
    {
        Cards.SelectedCardTutorial = _page.TutorialActivated;
        _page.ActivateTutorial(false);
        _page.PressCancelReplace();
        CardInfoWindow.Open(_id, isFromSlot: false);
    }

    internal SceneObject Layout(Vector2 size)
    {
        var card = Cards.GetCardConfig(_id);
        _face = new SceneObject("Face", Box.Fill()) { _tile.Upright(size), m_upgradeArrow.With(m_upgradeArrowAnimation) };
        _missing = WellFace.Locked().In(Box.Fill(),
            new Icon(card.cardSprite?.Name ?? "") { Color = Color.White.Fade(0.12f) }.In(Box.On(0.5f, 0.5f, 130, 130, y: 14)),
            new Icon(Icons.Lock) { Color = Color.White.Fade(0.6f) }.In(Box.On(0.5f, 0, 44, 44, y: 44)));
        return this.In(Box.Fill(), _face, _missing).With(new PressFeedback { scaleTarget = _face }).Named(card.cardName);
    }
}
