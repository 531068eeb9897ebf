using System.Numerics;
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>
/// One card of an offer: a new ability, or an upgrade of one that the ball already has. A press applies it to the running level. A bonus
/// card must first be claimed with an ad or a ticket.
/// </summary>
public sealed partial class UpgradeOfferCard : Component
{
    public const float Width = 328, Height = 636;

    /// <summary>How much longer a card is that has a claim button below two lines of changes.</summary>
    const float Longer = 84;

    /// <summary>Seconds until the first card appears, and between two cards.</summary>
    const float Stagger = 0.15f;

    /// <summary>Speeds of appearing and of flashing, as the share of the animation per second.</summary>
    const float ShowPace = 2.5f, FlashPace = 5;

    /// <summary>The angle in degrees by which a card is turned away at the start.</summary>
    const float TurnedAway = 84;

    /// <summary>The card's position and opacity while it appears, from 0 to 1.</summary>
    public Curve m_animationCurve = new(new CurveKey(0, 0, 0, 2.4f), new CurveKey(1, 1));

    /// <summary>The brightness of the flash when the card is taken.</summary>
    public Curve m_clickAnimationCurve = Curve.Through((0, 0), (0.3f, 0.8f), (1, 0));

    readonly CardPlate m_button = new();
    readonly PushButton m_claimButton = new() { TextSize = 40, IconSize = 54 };
    readonly CanvasGroup _selfCG = new() { Alpha = 0, BlocksTouches = false }, m_overdrawCG = new() { Alpha = 0, BlocksTouches = false };
    IUpgradeOffersHost? _uow;
    OfferCard? _offerCard;
    LegendaryCardFtueOverlay? _tooltip;
    TicketLook? _ticket;
    bool _isBonusCard, _isLocked, _isClaiming;
    int _id;

    public bool HasOffer => _offerCard != null;

    public OfferCard? Offer => _offerCard;

    /// <summary>Whether the card is in its place and can still be chosen.</summary>
    public bool CanBePressed => HasOffer && m_button.Interactable;

    public UpgradeOfferCardRarityType? CurrentOfferRarity => _offerCard?.rarity;

    static IRingLevelOwner? Level => Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current.Live();

    /// <param name="id">The position in the window, from 0.</param>
    public void Initialize(int id, IUpgradeOffersHost uow)
    {
        (_id, _uow) = (id, uow);
        m_button.Clicked = m_claimButton.Clicked = PressButton;
    }

    public void SetView(int maxCardCount, OfferCard offerCard)
    {
        _offerCard = offerCard;
        _isLocked = _isClaiming = false;
        _isBonusCard = offerCard.bonusCard;
        (offerCard.topTier, offerCard.bonusCard) = (false, false);
        _offeredUpgradeIndices = [];
        if (Level?.HasCardAbility(offerCard.cardConfig.cardID) ?? !offerCard.isNew) ShowUpgrade(offerCard, DataOf(offerCard));
        else ShowNew(offerCard);
        m_button.Icon = offerCard.cardConfig.cardSprite?.Name ?? "";
        m_button.Name = offerCard.cardConfig.DisplayName;
        m_button.Ribbon = _isBonusCard ? Loc.Get("card_offer_bonus") : "";
        m_button.Show();
        ShowClaim();

        StopRoutines();
        _selfCG.Alpha = m_overdrawCG.Alpha = 0;
        _selfCG.BlocksTouches = true;
        Run(ShowAnimation(maxCardCount));
        _tooltip.Live()?.Object.Destroy();
        if (_isBonusCard)
            _tooltip = LegendaryBonusCardFtue.Instance?.NotifyBonusCardShown(Object, m_claimButton, _uow!.GetBottomActionRects);
    }

    public void OffView()
    {
        StopRoutines();
        _offerCard = null;
        _selfCG.Alpha = 0;
        _selfCG.BlocksTouches = false;
        _tooltip.Live()?.Object.Destroy();
    }

    /// <summary>Disables the card until it shows another offer, even if it is still moving or its ad ends later.</summary>
    public void Lock()
    {
        _isLocked = true;
        m_button.Interactable = _selfCG.BlocksTouches = false;
    }

    /// <summary>Applies the card to the level. Further calls do nothing until another offer is shown.</summary>
    public void GetCard()
    {
        if (_offerCard is not { } offer) return;
        _offerCard = null;
        var id = offer.cardConfig.cardID;
        var level = Level;
        var isUpgrade = level?.HasCardAbility(id) ?? false;
        if (isUpgrade) Raise(DataOf(offer));
        (offer.owned, offer.isNew) = (true, false);
        if (isUpgrade) level!.UpdateCardAbility(id);
        else level?.AddCardAbility(offer);
        Resolver.Find<IEventBus>()?.Send(GameplayEvents.CardPicked, new Dictionary<string, string>
        {
            ["cardType"] = offer.cardConfig.Category,
            ["cardName"] = offer.cardConfig.cardName,
            ["isTopTier"] = offer.topTier ? "true" : "false",
        });
        StopRoutines();
        Run(ClickAnimation(offer));
    }

    public void PressButton()
    {
        if (!CanBePressed || _uow is null) return;
        if (!_isBonusCard)
        {
            Take();
            return;
        }
        if (!m_claimButton.Interactable) return;
        _tooltip.Live()?.Object.Destroy();       // The tooltip would cover the offer of tickets.
        (_isClaiming, m_claimButton.Interactable) = (true, false);
        _uow.ClaimBonusCard(Take, () =>
        {
            _isClaiming = false;
            ShowClaim();
        });
    }

    protected override void Wake()
    {
        Object.Add(_selfCG);
        Object.Add(m_button.In(Box.Fill()));
        Object.Add(m_claimButton.In(Box.Of(292, 90)).Key("card_offer_claim"));
        Object.Add(new GlowFace { Radius = 38, Blur = 70, Color = Palette.Lamp }.In(Box.Fill()).With(m_overdrawCG));
        Object.Add(new VipAdMarker(ShowClaim));
    }

    void Take()
    {
        if (_isLocked) return;
        _uow!.LockButtons();
        GetCard();
        _uow.CloseWindow();
    }

    /// <summary>Updates the claim button of a bonus card. Also called when an ad has loaded or gone, or the player gets a ticket.</summary>
    void ShowClaim()
    {
        m_claimButton.Object.ActiveSelf = _isBonusCard;
        var longer = _isBonusCard && _offeredUpgradeIndices.Length > 1 ? Longer : 0;
        m_claimButton.Object.In(18, 516 + longer, 292, 90);
        m_button.Object.In(0, 0, Width, Height + longer);
        m_overdrawCG.Object.In(0, 0, Width, Height + longer);
        if (!_isBonusCard || _isLocked || _offerCard is null) return;
        var isLimited = RewardedManager.IsVipLimited(AdPlacements.BonusCard);
        m_claimButton.ShowAd(isLimited || _uow!.IsBonusCardClaimReady(ShowClaim));
        if (isLimited || _isClaiming) m_claimButton.Interactable = false;
        _ticket ??= new TicketLook(m_claimButton, AdPlacements.BonusCard, ShowClaim) { IsBelow = true };
        _ticket.Show(!isLimited, isWatching: false);
    }

    /// <summary>Turns the card over while it slides to its place. It can be pressed once it has arrived.</summary>
    IEnumerator ShowAnimation(int maxCardCount)
    {
        m_button.Interactable = false;
        var spacing = maxCardCount switch { 1 => 0, 2 => 400, 3 => 360, _ => 320 };
        var end = new Vector2(spacing * (_id - (maxCardCount - 1) * 0.5f), 50);
        var start = new Vector2(end.X * 1.2f, 100);
        yield return Wait.RealSeconds((_id + 1) * Stagger);
        for (var t = 0f; t < 1;)
        {
            t = MathF.Min(1, t + Time.UnscaledDelta * ShowPace);
            var shown = m_animationCurve.At(t);
            var way = Math.Clamp(shown, 0, 1);
            Object.Box!.Place = Vector2.Lerp(start, end, way);
            Object.Scale = new Vector3((1.2f - 0.1f * way) / 1.1f);
            Object.Angles = new Vector3(0, TurnedAway * (1 - way), 0);
            _selfCG.Alpha = shown;
            yield return null;
        }
        m_button.Interactable = !_isLocked;
    }

    /// <summary>Flashes the card, and then flies it to its slot in the HUD.</summary>
    IEnumerator ClickAnimation(OfferCard offer)
    {
        for (var t = 0f; t < 1;)
        {
            t += Time.UnscaledDelta * FlashPace;
            m_overdrawCG.Alpha = m_clickAnimationCurve.At(t);
            yield return null;
        }
        if (CardFlight.Begin(m_button.Object, offer)) _selfCG.Alpha = 0;
    }
}
