using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A card of the collection. It glows and has an arrow while it can be levelled up. A press opens its window.</summary>
public sealed class BarPowerupInventoryCard : Button
{
    readonly BarWindowPowerups _page;
    readonly int _id;
    readonly CardTile _tile = new();
    readonly SceneObject m_upgradeArrow = new Icon(Icons.Up).In(Box.On(1, 1, 68, 68, x: -20, y: -14));
    readonly FlyAnimation m_upgradeArrowAnimation;

    internal BarPowerupInventoryCard(BarWindowPowerups page, int id)
    {
        (_page, _id, Clicked) = (page, id, PressButton);
        m_upgradeArrowAnimation = new FlyAnimation { m_rt = m_upgradeArrow, m_offsetFly = new(0, 12), m_speed = 1.1f };
    }

    public bool CanUpgrade { get; private set; }

    static CardsManager Cards => CardsManager.Instance!;

    /// <summary>Updates the card. A card that the player does not own is hidden and takes no room.</summary>
    public void FillView()
    {
        var card = Cards.Standing(_id);
        CanUpgrade = card.CanUpgrade;
        // With a deck, the collection shows all owned cards so that the player can choose from them.
        Object.ActiveSelf = Cards.CardOpened(_id) && (Cards.UseDeck || Cards.HasCardInActive(_id));
        if (!Object.ActiveSelf) return;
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
        var face = new SceneObject("Face", Box.Fill()) { _tile.Upright(size), m_upgradeArrow.With(m_upgradeArrowAnimation) };
        return this.In(Box.Fill(), face).With(new PressFeedback { scaleTarget = face }).Named(Cards.GetCardConfig(_id).cardName);
    }
}
