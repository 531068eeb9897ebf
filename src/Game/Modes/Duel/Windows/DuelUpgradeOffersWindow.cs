/*
 * Deals up to three upgrade cards while a duel runs, and sells a redeal or the whole offer for
 * gems. Opening the window places the tray, shifts the camera and calls Deal, which fills the
 * cards and prices the buttons. CloseWindow starts the _closing routine, and that field also marks
 * the offer as decided: while it is set, gem purchases from the two buttons and random picks are
 * ignored. ClosedElement settles an undecided offer, returns the camera and clears the mark.
 */
using System.Numerics;
using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>
/// Offers cards in a duel, which continues meanwhile; so they are placed between the rings and the upgrade buttons. If the offer ends
/// without a choice, a random card is taken.
/// </summary>
public sealed class DuelUpgradeOffersWindow : UIDisplayWindow, IUpgradeOffersHost
{
    const int RefreshGemCostFirst = 3, RefreshGemCostStep = 2, RefreshGemUsesCap = 3;
    const int ObtainAllGemCost = 15, ObtainAllGemUsesCap = 2, BonusCardGemCost = 25;
    const float CardScale = 0.7f;

    /// <summary>How far the field moves up for the cards, in world units, and the time in seconds.</summary>
    const float FieldRises = 1.5f, RiseTime = 0.45f;

    /// <summary>Seconds for which the chosen card stays visible before the window fades.</summary>
    const float CloseAfter = 0.15f;

    readonly UpgradeOfferCard[] m_upgradeOfferCards = [new(), new(), new()];
    readonly PushButton m_refreshButton = Button(Icons.Refresh), m_obtainButton = Button(Icons.Check);
    readonly SceneObject _tray = new("Tray", Edges.Lower());
    /// <summary>
    /// Not null once a choice is made; Deal and ClosedElement reset it, so that the next offer can
    /// be decided.
    /// </summary>
    Routine? _closing;
    /// <summary>
    /// Camera position before the first rise. Later moves start from it, so repeated openings do
    /// not add up.
    /// </summary>
    Vector3? _cameraRest;

    /// <summary>The window while an offer is open, otherwise null.</summary>
    public static DuelUpgradeOffersWindow? Current => Find.First<DuelUpgradeOffersWindow>() is { isVisible: true, IsHiding: false } open
        ? open
        : null;

    public static bool IsOpen => Current != null;

    public IReadOnlyList<UpgradeOfferCard> Cards => m_upgradeOfferCards;

    protected override bool IsFullScreen => true;

    protected override bool LeavesScreenInUse => true;

    static DuelLevelManager Duel => S.DI<DuelLevelManager>()!;

    static long Gems => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Gems);

    /// <summary>
    /// Rises with each refresh in the match: 3, 5, then 7 gems, after which the cap of 3 is
    /// reached.
    /// </summary>
    static int RefreshPrice => RefreshGemCostFirst + RefreshGemCostStep * Duel.RefreshGemUsesThisMatch;

    bool IsUndecided => _closing is null && isVisible && !IsHiding;

    /// <summary>Closes an open offer when the duel is over.</summary>
    public static void ResolveIfOpen()
    {
        if (Current is not { } open) return;
        // Must be done here, since ClosedElement takes a card only while the duel is active.
        open.TakeAny();
        open.LockButtons();
        open.HideWindow();
    }

    /// <summary>Replaces an open offer when the next one is due.</summary>
    public void RefreshWithNewOffer()
    {
        // Comes before Deal, which clears _closing; in the other order, a player who has just
        // chosen would get a random card as well.
        TakeAny();
        Deal();
    }

    public void Refresh()
    {
        // TryPay stands last because it takes the gems; a decided offer or a used-up cap must stop
        // the call before that.
        if (!IsUndecided || Duel.RefreshGemUsesThisMatch >= RefreshGemUsesCap || !TryPay(RefreshPrice)) return;
        // Counted after paying and before dealing, so this refresh costs the old price and Deal
        // shows the next one.
        Duel.RegisterRefreshGemUse();
        Deal();
    }

    public void ObtainAll()
    {
        if (!IsUndecided || Duel.ObtainAllGemUsesThisMatch >= ObtainAllGemUsesCap || !TryPay(ObtainAllGemCost)) return;
        Duel.RegisterObtainAllGemUse();
        foreach (var card in m_upgradeOfferCards) card.GetCard();
        // Sets _closing, which keeps ClosedElement from adding a random card to those just taken.
        CloseWindow();
    }

    public void LockButtons()
    {
        foreach (var card in m_upgradeOfferCards) card.Lock();
    }

    public void CloseWindow()
    {
        // A second call during the delay or the fade would repeat the sound and start another
        // routine.
        if (_closing != null) return;
        LockButtons();
        FeelParameters.Of(SoundNumber.CardTaken, VibrationPresetType.LightImpact).Play();
        _closing = Run(Close());
    }

    /// <summary>
    /// Picks one of the two callbacks, then calls it; the gems are already subtracted when success
    /// runs.
    /// </summary>
    void IUpgradeOffersHost.ClaimBonusCard(Action success, Action failure) => (TryPay(BonusCardGemCost) ? success : failure)();

    bool IUpgradeOffersHost.IsBonusCardClaimReady(Action? ready) => Gems >= BonusCardGemCost;

    IReadOnlyList<Rect> IUpgradeOffersHost.GetBottomActionRects() => [];

    protected override SceneObject Layout()
    {
        var cards = new SceneObject("Cards", Box.At(392, 1324, 0, 0)) { Scale = new Vector3(CardScale) };
        for (var i = 0; i < m_upgradeOfferCards.Length; i++)
        {
            cards.Add(m_upgradeOfferCards[i].In(Box.Of(UpgradeOfferCard.Width, UpgradeOfferCard.Height)));
            m_upgradeOfferCards[i].Initialize(i, this);
        }
        (m_refreshButton.Clicked, m_obtainButton.Clicked) = (Refresh, ObtainAll);
        _tray.Add([
            new PanelFace { Radius = 36 }.At(10, 1130, 1060, 394),
            cards,
            new Row().At(790, 1146, 264, 68, LobbyFrame.Counter(Currency.Gems)),
            m_refreshButton.At(790, 1236, 264, 118).NoteKey("card_offer_refresh"),
            m_obtainButton.At(790, 1380, 264, 118).NoteKey("card_offer_take_all"),
        ]);
        return new SceneObject("Offer", Box.Fill()) { _tray };
    }

    protected override void OpenedElement()
    {
        // Starts from a fresh Edges.Lower() each time, so the banner inset is not added again on
        // reopening.
        _tray.Box!.Place = Edges.Lower().Place + new Vector2(0, BannerManager.Instance?.BottomInset ?? 0);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
        RaiseField(FieldRises);
        Deal();
    }

    protected override void ClosedElement()
    {
        if (!Object.Active) return;
        // Asks for the manager directly, since it may be absent by now, whereas Duel expects one.
        if (S.DI<DuelLevelManager>() is { IsActive: true }) TakeAny();
        RaiseField(0);
        foreach (var card in m_upgradeOfferCards) card.OffView();
        // Stays after TakeAny, which relies on this field to see that a card was already chosen.
        _closing = null;
    }

    static PushButton Button(string icon) => new() { Tones = Tones.Buy, Icon = icon, IconSize = 54, TextSize = 46, NoteSize = 26 };

    /// <summary>
    /// Returns false without subtracting anything if the gems fall short.
    /// </summary>
    static bool TryPay(int price)
    {
        if (Gems < price) return false;
        Resolver.Need<IGlobalVariables>().For("duel").SubtractCurrency(Currency.Gems, price, save: true);
        return true;
    }

    static void ShowPrice(PushButton button, int price, bool isOffered)
    {
        // The colour depends on the gems alone, so a button disabled by its cap keeps a plain
        // price if the player could afford it.
        var amount = Gems < price ? $"<color=#F17070>{price}</color>" : $"{price}";
        (button.Text, button.Interactable) = ($"<sprite name=\"{Icons.Gem}\">{amount}", isOffered && Gems >= price);
    }

    void RaiseField(float height)
    {
        if (Camera.Main?.Object is not { } camera) return;
        camera.CancelTweens();
        // Lowering the camera makes the field appear higher; a height of 0 brings it back to rest.
        camera.MoveTo((_cameraRest ??= camera.Position) - Vector3.UnitY * height, RiseTime).Ease(Ease.SineInOut).Unscaled();
    }

    void Deal()
    {
        // A new offer can arrive while the last one is still closing; the old routine would then
        // hide the new cards.
        _closing?.Stop();
        _closing = null;
        // Without a manager the list is empty, and the window hides itself at the end of this
        // method.
        var drawn = UpgradeOfferManager.Instance?.GetRandomOfferCards(useTopTier: false, out _) ?? [];
        for (var i = 0; i < m_upgradeOfferCards.Length; i++)
        {
            // Clears the slot even if no card follows: with two cards drawn, the third slot stays
            // empty.
            m_upgradeOfferCards[i].OffView();
            if (i >= drawn.Count) continue;
            // The bonus mark is removed from a copy, not from the drawn entry itself.
            var copy = drawn[i].Copy();
            copy.bonusCard = false;
            Duel.RegisterDuelOfferCard(copy);
            m_upgradeOfferCards[i].SetView(drawn.Count, copy);
        }
        // At its cap the refresh button disappears, while the other button stays visible but
        // disabled.
        m_refreshButton.Object.ActiveSelf = Duel.RefreshGemUsesThisMatch < RefreshGemUsesCap;
        ShowPrice(m_refreshButton, RefreshPrice, isOffered: true);
        ShowPrice(m_obtainButton, ObtainAllGemCost, Duel.ObtainAllGemUsesThisMatch < ObtainAllGemUsesCap);
        if (drawn.Count == 0) HideWindow();
    }

    /// <summary>Takes a random card, unless the player has already chosen.</summary>
    void TakeAny()
    {
        // Slots without an offer are left out, so the random pick cannot land on an empty one.
        var offered = Array.FindAll(m_upgradeOfferCards, static card => card.HasOffer);
        if (_closing is null && offered.Length > 0) offered[Dice.Range(0, offered.Length)].GetCard();
    }

    IEnumerator Close()
    {
        yield return Wait.RealSeconds(CloseAfter);
        HideWindow();
    }
}
