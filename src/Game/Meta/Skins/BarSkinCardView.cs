/*
 * Draws one skin as a card that can be pressed to put it on. Wake builds the objects and then
 * follows the skin's status and worn state, so FillView refreshes the card when cards are
 * collected or the choice changes. A press only writes the id to SkinsManager; the check mark then
 * moves through the followed value, on the old card as well as the new one.
 */
namespace Spindrift.Meta;

/// <summary>A card for choosing a skin, 232 x 306 units. It shows the collected cards while locked, and marks the current skin.</summary>
public sealed class BarSkinCardView(int id, bool isBall) : Button
{
    readonly Label m_skinNameText = Fonts.Action(34, Palette.White).Says().Shrinks(), m_cardCountText = Fonts.Number(32).Lifted().Says();
    readonly BarFace m_progressBarFiller = new() { Tones = Tones.Ad };
    readonly Icon m_skinIcon = new();
    readonly SceneObject m_checkoutObject = new Icon(Icons.Check) { Color = Palette.MintHi }.At(86, 230, 60, 60),
        m_lockObject = new Icon(Icons.Lock).At(168, 16, 48, 48);

    SceneObject? _effect;

    static SkinsManager Skins => SkinsManager.Instance!;

    /// <summary>
    /// The id is an index within one kind, so the same number means a different skin depending on
    /// isBall.
    /// </summary>
    SkinConfig Config => isBall ? Skins.GetConfigForBalls(id) : Skins.GetConfigForTrails(id);

    bool IsWorn => id == (isBall ? Skins.CurrentSkinBallID : Skins.CurrentSkinTrailID);

    (bool IsUnlocked, float Progress, int Cards) Status =>
        (isBall ? Skins.GetBallSkinStatus(id, out var progress, out var cards) : Skins.GetTrailSkinStatus(id, out progress, out cards),
            progress, cards);

    public void FillView()
    {
        var (isUnlocked, progress, cards) = Status;
        m_skinNameText.Text = ContentText.SkinName(Config.skinName);
        Interactable = isUnlocked;
        // The bar, with the count inside it, and the lock share one flag: they are seen only while
        // cards are missing.
        m_progressBarFiller.Object.ActiveSelf = m_lockObject.ActiveSelf = !isUnlocked;
        m_progressBarFiller.Value = progress;
        m_cardCountText.Text = FormattableString.Invariant($"<sprite=2>{cards}/{Config.cardCount}");
        SetFlag(IsWorn);
    }

    public void ShowParticle(bool active) => _effect?.ActiveSelf = active;

    public void SetFlag(bool active) => m_checkoutObject.ActiveSelf = active;

    public void PressButton()
    {
        // This method is public, so the lock is checked here too and not left to Interactable
        // alone.
        if (!Status.IsUnlocked) return;
        if (isBall) Skins.CurrentSkinBallID = id;
        else Skins.CurrentSkinTrailID = id;
    }

    protected override void Wake()
    {
        var rarity = Config.skinType switch { SkinType.EPIC => Rarity.Epic, SkinType.RARE => Rarity.Rare, _ => Rarity.Common };
        m_skinIcon.Name = Config.skinSprite?.Name ?? "";
        Object.Add(new PressFeedback());
        Object.Add(new TileFace { Radius = 30, Frame = rarity.Frame, Paint = rarity.Paint, FrameWidth = 6 }.In(Box.Fill(),
            m_skinIcon.At(46, 30, 140, 140), m_skinNameText.At(14, 180, 204, 44), m_checkoutObject, m_lockObject,
            m_progressBarFiller.At(24, 240, 184, 40, m_cardCountText.In(Box.Fill()))));
        // Keeps the effect for ShowParticle, which does nothing for a skin without one.
        if (Config.skinUIEffect != null) m_skinIcon.Object.Add(_effect = Config.skinUIEffect());
        Clicked = PressButton;
        // Progress and card count are part of the value, so going from 3 to 4 of 6 cards refreshes
        // the card even though it stays locked.
        this.Follow(FillView).Language().Value(() => (Status, IsWorn));
    }
}
