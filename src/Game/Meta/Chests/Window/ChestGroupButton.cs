using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A chest with its price. It moves slightly while it can be opened, bursts when it opens, and then stays dark.</summary>
/// <param name="place">Its number in the window, since free chests hop in turn.</param>
public sealed class ChestGroupButton(ChestOffer offer, int place) : Component
{
    /// <summary>Seconds from the press until the lid opens.</summary>
    public const float RattleTime = 0.45f;

    /// <summary>The size of the picture beside the prizes.</summary>
    public const float Size = 196;

    const float ShakeTime = 0.3f, Opened = 280 / Size, LitTime = 2.6f;

    readonly Button m_button = new();
    readonly Icon m_icon = new(Pictures(offer.Type).Closed);
    readonly Label m_keysCountText = Fonts.Number(48).Says().Shrinks();
    readonly WellFace _pill = WellFace.Pill();
    readonly CanvasGroup m_canvasGroup = new();
    readonly GlowFace _glow = new() { Color = (offer.IsFree ? Palette.MintLo : Palette.Azure).Fade(0.35f), Blur = 90 };

    /// <summary>The movement of a chest that can be opened: free ones hop, others wobble.</summary>
    readonly Component _stir = offer.IsFree
        ? new Hops { delay = 0.6f + 0.3f * place }
        : new ChestLidAnticipation { angle = 3, Enabled = false };

    SceneObject _body = null!;

    public ChestOffer Offer => offer;

    public bool IsOpened { get; private set; }

    public static (string Closed, string Open) Pictures(ChestType type) => type switch
    {
        ChestType.EPIC => (Icons.ChestEpic, Icons.OpenEpic),
        ChestType.RARE => (Icons.ChestRare, Icons.OpenRare),
        _ => (Icons.ChestCommon, Icons.OpenCommon),
    };

    public void UpdateChestView(long keyCount)
    {
        if (IsOpened) return;
        var isEnough = keyCount >= offer.Cost;
        m_keysCountText.Text = offer.IsFree ? Loc.Get("free") : $"<sprite=3>x{offer.Cost}";
        m_keysCountText.Color = offer.IsFree ? Palette.Ink : isEnough ? Palette.White : Palette.NoMoney;
        _pill.Line = isEnough ? Palette.Foam.Fade(0.3f) : Palette.NoMoney;
        _stir.Enabled = _glow.Enabled = isEnough;
    }

    public void PressButton()
    {
        if (IsOpened || PickChestWindow.Instance is { IsLeaving: true } || OpenChest()) return;
        if (PickChestWindow.Instance?.TryShowKeysShortage(offer.Type, offer.Cost, OnEnoughKeys) != true) ShakeAnimation();
    }

    protected override void Wake()
    {
        m_button.Clicked = PressButton;
        _pill.Darkness = 0.92f;
        if (offer.IsFree) m_keysCountText.Style = Fonts.Action(44);
        Component plate = offer.IsFree ? new PlateFace { Tones = Tones.Buy, Outline = 4 } : _pill;
        _body = new SceneObject("Body", Box.On(0.5f, 0.5f, Size, Size, y: 20)) { m_icon.In(Box.Fill()).With(_stir) };
        Object.Add(m_button);
        Object.Add(new ShadeFace { TakesTouches = true });
        Object.Add([
            _glow.In(Box.On(0.5f, 0.5f, 190, 190, y: 10)),
            _body,
            plate.In(Box.On(0.5f, 0.5f, offer.IsFree ? 204 : 180, 66, y: -98), m_keysCountText.In(Box.Fill(14, 0, 14, 0)))
                .With(m_canvasGroup),
        ]);
    }

    /// <summary>Opens the chest after the player got enough keys, unless the window has closed meanwhile.</summary>
    void OnEnoughKeys()
    {
        if (IsOn && !IsOpened) OpenChest();
    }

    bool OpenChest()
    {
        if (PickChestWindow.Instance?.OpenChest(offer.Type, offer.Cost, _body, Burst) != true) return false;
        IsOpened = true;
        m_button.Interactable = _stir.Enabled = _glow.Enabled = false;
        m_canvasGroup.Fade(visible: false);
        // The chest shakes harder and harder, and ducks before it jumps.
        _body.CancelTweens();
        _body.Count(0, 1, RattleTime, share =>
        {
            _body.Angle = 9 * MathF.Sqrt(share) * MathF.Sin(share * 5 * MathF.Tau);
            var ducked = 0.2f * share * share * share;
            _body.Scale = new Vector3(1 + ducked, 1 - ducked, 1) * (1 + 0.15f * share);
        }).Unscaled();
        return true;
    }

    void Burst()
    {
        m_icon.Name = Pictures(offer.Type).Open;
        _body.CancelTweens();
        _body.Angle = 0;
        _body.ScaleTo(Opened, 0.4f).From(new Vector3(1.1f, 1.9f, 1)).Ease(Ease.BackOut).Unscaled();
        _body.Later(LitTime, CloseChestAnimation).Unscaled();
    }

    void CloseChestAnimation()
    {
        _body.ScaleTo(1, 0.5f).Ease(Ease.SineInOut).Unscaled();
        _body.Count(0, 1, 0.5f, share => (m_icon.Color, m_icon.Grey) = (Color.White.Shade(1 - 0.6f * share), 0.5f * share)).Unscaled();
    }

    void ShakeAnimation()
    {
        FeelParameters.Of(SoundNumber.DullTap, VibrationPresetType.Warning).Play();
        Swell.Play(_pill.Object);
        _body.CancelTweens();
        _body.Count(0, ShakeTime, ShakeTime, t => _body.Angle = (1 - t / ShakeTime) * 6 * MathF.Sin(60 * t)).Unscaled();
    }

    /// <summary>The shadow on the floor below the chest.</summary>
    sealed class ShadeFace : Drawable
    {
        protected override void Draw(Painter painter) => painter.Shadow(new Rect(-95, -84, 190, 30), 15, 24, Palette.Black.Fade(0.45f));
    }
}
