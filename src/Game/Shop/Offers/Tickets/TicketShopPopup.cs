/*
 * Lists a mode's offers and plays the delivery of what was bought. Show opens the window and Fill
 * builds the rows, the ad first and then the packs. A row that has granted tickets calls
 * GrantTickets, which locks all rows and starts Deliver. That sends icons to the counter, waits
 * until the last has landed, closes the window and tells the mode. The balance already holds the
 * tickets, so _flying is subtracted from it until the icons arrive.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Shop;

/// <summary>Sells the tickets of one mode for gems or an ad. After a purchase they fly to its counter and it closes.</summary>
public sealed class TicketShopPopup : UIDisplayWindow
{
    const float CascadeStep = 0.1f, CascadePopDuration = 0.35f, CloseAfterLandDelay = 0.5f;
    const float FlyDuration = 0.9f, FlyStagger = 0.15f, FlyEndScale = 0.5f;
    const int MaxFlyIcons = 10;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "TicketShopPopup");

    readonly Label _title = Panels.Title();
    readonly Counter _balance = new();
    readonly SceneObject _section = new Column { Spacing = 40, Padding = new Insets(0, 24, 0, 0) }.In(Box.Across());
    readonly List<TicketShopOffer> _offers = [];
    TicketMode _mode = TicketMode.Of(TicketShopKind.Duel);

    /// <summary>Tickets that the player already owns but the counter does not show yet.</summary>
    int _flying;

    public IReadOnlyList<TicketShopOffer> Offers => _offers;

    public long ShownBalance => _mode.Owned - _flying;

    public static void Show(TicketShopKind kind) => S.DI<IWindowsManager>()?.ShowWindow<TicketShopPopup>(Link, shop => shop.Fill(kind));

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 64), spacing: 22,
        new SceneObject("Title", Box.Across(116)) { _title.In(Box.Fill(left: 44, right: 44)) },
        new Row { Spacing = 36 }.In(Box.Across(68), _balance.At(0, 0).Shows(() => ShownBalance), LobbyFrame.Counter(Currency.Gems)),
        _section).Closable(HideWindow);

    protected override void OpenedElement()
    {
        for (var i = 0; i < _offers.Count; i++)
        {
            _offers[i].Object.Scale = Vector3.Zero;
            // Rows pop up one after another: the first at once, the third after 0.2 s.
            _offers[i].Object.ScaleTo(1, CascadePopDuration).Ease(Ease.SineOut).After(i * CascadeStep).Unscaled();
        }
    }

    void Fill(TicketShopKind kind)
    {
        if (_offers.Exists(static offer => offer.IsLocked)) return;     // it is about to close
        _mode = TicketMode.Of(kind);
        (_title.Text, _balance.Icon) = (Loc.Get(_mode.NameKey), _mode.Icon);
        _offers.ForEach(static offer => offer.Object.Destroy());
        _offers.Clear();
        if (_mode.Ad is { } ad) _offers.Add(TicketShopOffer.ForAd(_mode, ad, GrantTickets));
        // The size follows the place in the mode's list, so a product that is not found leaves the
        // pictures of the later packs unchanged.
        for (var i = 0; i < _mode.Packs.Count; i++)
            if (TicketShopOffer.ForPack(kind, _mode.Packs[i], size: i + 1, GrantTickets) is { } pack) _offers.Add(pack);
        _offers.ForEach(offer => _section.Add(offer.Object));
    }

    /// <summary>Shows the tickets flying. They are already in the player's balance.</summary>
    void GrantTickets(TicketShopOffer from, int count)
    {
        // An ad or a purchase can finish after the window has closed or been filled anew. The
        // player has the tickets by then, so only the animation is dropped.
        if (!IsOn || !_offers.Contains(from)) return;
        _offers.ForEach(static offer => offer.IsLocked = true);
        _flying = count;
        Run(Deliver(from.Picture.WorldPosition, count));
    }

    IEnumerator Deliver(Vector3 start, int count)
    {
        var icons = Math.Min(count, MaxFlyIcons);
        // Splits the count over at most ten icons, each knowing how many tickets are left once it
        // lands. For 25 tickets the first leaves 23, the second 20 and the tenth 0, which ends the
        // wait below. For 3 tickets there are three icons, leaving 2, 1 and 0.
        for (var i = 0; i < icons; i++) Fly(start, i * FlyStagger, stillFlying: count - (int)Math.Round((i + 1.0) * count / icons));
        while (_flying > 0) yield return null;
        yield return Wait.RealSeconds(CloseAfterLandDelay);
        HideWindow();
        _mode.Restocked?.Invoke();
    }

    void Fly(Vector3 start, float delay, int stillFlying)
    {
        var icon = new Icon(_mode.Icon).In(Box.Of(120, 120));
        Object.Add(icon);
        icon.WorldPosition = start;
        icon.ScaleTo(FlyEndScale, FlyDuration).Ease(Ease.SineInOut).After(delay).Unscaled();
        var counter = new Vector3(_balance.IconOnScreen, 0);
        icon.MoveTo(counter, FlyDuration, inWorld: true).Ease(Ease.SineInOut).After(delay).Unscaled().Then(() =>
        {
            icon.Destroy();
            // The minimum keeps the count from rising again, so the shown balance never steps back
            // if icons land out of order.
            _flying = Math.Min(_flying, stillFlying);
            Swell.Play(_balance.Object);
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Coin);
        });
    }
}
