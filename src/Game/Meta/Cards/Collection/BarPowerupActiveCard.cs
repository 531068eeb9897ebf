/*
 * A deck slot holds no card itself: it looks its card up in the CardsManager by slot index each
 * time, and UpdateState then shows either the card's tile or a plus sign. The page calls
 * UpdateState after changes and ReplaceAnimation around a replacement, which also decides what a
 * press does.
 */
namespace Spindrift.Meta;

/// <summary>A slot of the deck. It wobbles while the player chooses which card to replace.</summary>
public sealed class BarPowerupActiveCard : Button
{
    /// <summary>The angle in degrees during one wobble.</summary>
    public Curve m_replaceAnimationCurve = Curve.Through((0, 0), (0.25f, 2.5f), (0.75f, -2.5f), (1, 0));

    /// <summary>Wobbles per second.</summary>
    public float speedAnimation = 2;

    readonly BarWindowPowerups _page;
    readonly int _id;
    readonly CardTile _tile = new();
    readonly SceneObject m_mainGO, m_cardGO;
    bool _replaceOperation;
    float _wobble;

    internal BarPowerupActiveCard(BarWindowPowerups page, int id)
    {
        (_page, _id, Clicked) = (page, id, PressButton);
        m_cardGO = _tile.Lying();
        m_mainGO = WellFace.Locked().In(Box.Fill(), new Icon(Icons.Plus) { IsFlat = true, Color = Palette.Abyss5 }.In(Box.Of(68, 68)));
    }

    /// <summary>
    /// Negative while the slot is empty, so check it before using it as a card index.
    /// </summary>
    int Card => CardsManager.Instance!.GetCardInSlot(_id);

    public void UpdateState()
    {
        m_mainGO.ActiveSelf = Card < 0;
        m_cardGO.ActiveSelf = Card >= 0;
        if (Card >= 0) _tile.Show(CardsManager.Instance!.Standing(Card));
    }

    public void ReplaceAnimation(bool playing)
    {
        (_replaceOperation, _wobble) = (playing, 0);
        // Update leaves the angle alone once the choice ends, so without this the card could stay
        // tilted.
        m_cardGO.Angle = 0;
    }

    public void PressButton()
    {
        if (_replaceOperation) _page.ReplaceCardSet(_id);
        else if (Card < 0) _page.ActivateTutorial(true);
        else CardInfoWindow.Open(Card, isFromSlot: true);
    }

    internal SceneObject Layout() => this.In(Box.Fill(), m_mainGO, m_cardGO).With(new PressFeedback());

    protected override void Update()
    {
        if (!_replaceOperation) return;
        // The remainder keeps the phase within one pass of the curve; at speed 2 a pass lasts half
        // a second.
        _wobble = (_wobble + Time.Delta * speedAnimation) % 1;
        m_cardGO.Angle = m_replaceAnimationCurve.At(_wobble);
    }
}
