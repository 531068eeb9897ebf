/*
 * Builds one row of the ticket shop and reports what it sells. ForPack and ForAd are the only ways
 * to make one: each builds the tile around the shared button, then sets up a view that decides
 * whether the button can be pressed. A pack is paid through a PurchaseButton on that button, and
 * an ad goes through Watch. Both end in the granted callback with the row and its number of
 * tickets, and IsLocked lets the owner switch the row off.
 */
namespace Spindrift.Shop;

/// <summary>A row of the ticket shop: a pack, or tickets for an ad. A tap anywhere on it presses its button.</summary>
public sealed class TicketShopOffer : Component
{
    /// <summary>Real seconds between checks for an ad, since each one asks the network.</summary>
    const float RefreshInterval = 0.5f;

    static readonly Tones s_insufficient = Tones.Neutral with { Text = Color.Hex("#F17070") };

    public readonly PushButton buyButton = new() { TextSize = 52 };

    readonly TicketMode _mode;
    readonly Action<TicketShopOffer, int> _granted;
    Follower? _view;
    bool _isBusy;

    TicketShopOffer(TicketMode mode, Action<TicketShopOffer, int> granted) => (_mode, _granted) = (mode, granted);

    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            // The view reads IsLocked only when it runs, so it has to run again here. It is null
            // until the factory has finished building the row.
            _view?.Refresh();
        }
    }

    /// <summary>The picture from which the tickets fly.</summary>
    internal SceneObject Picture { get; private set; } = null!;

    /// <summary>Creates the row of a pack; null if the product does not exist.</summary>
    internal static TicketShopOffer? ForPack(TicketShopKind kind, string product, int size, Action<TicketShopOffer, int> granted)
    {
        if (Products.Named(product) is not { } model)
        {
            Log.Error($"TicketShopOffer: product '{product}' not found");
            return null;
        }
        var mode = TicketMode.Of(kind);
        var offer = new TicketShopOffer(mode, granted);
        // A product without an in-game price counts as costing 0 gems, so its button stays on
        // offer until the row is locked.
        var (amount, (currency, price)) = (model.AmountOf(mode.TicketKey), model.GamePrice() ?? (Currency.Gems, 0));
        var sale = new PurchaseButton
        {
            ProductName = product, FliesGoods = false, TooDear = s_insufficient, CannotAfford = _ => TicketAccessPopup.Show(kind),
            Bought = _ =>
            {
                // Reported before the mode's own callback, so an open shop has already locked its
                // rows when the mode's code runs.
                granted(offer, amount);
                mode.Bought?.Invoke(product, amount, price);
            },
        };
        offer.Build(new TileFace { Radius = 36 }, size, amount).Named(product);
        offer.buyButton.Object.Add(sale);
        // Only a lack of gems opens a window that helps.
        offer._view = offer.Follow(() => sale.IsOffered = !offer.IsLocked
                && (currency == Currency.Gems || Resolver.Need<IGlobalVariables>().GetCurrency(currency) >= price))
            .Currency(currency);
        return offer;
    }

    internal static TicketShopOffer ForAd(TicketMode mode, ITicketAd ad, Action<TicketShopOffer, int> granted)
    {
        var offer = new TicketShopOffer(mode, granted);
        var (button, notice) = (offer.buyButton, new Badge());
        var tile = offer.Build(new TileFace { Radius = 36, Paint = new(Palette.VioletLip, Palette.Abyss2) }, 1, ad.Tickets).Named("Ad");
        SceneObject daily = Badge(Tones.Damage, Word().Key("tickets_daily")),
            timer = Badge(Tones.Neutral, Word().Shows(() => (long)ad.TimeToReset.TotalSeconds,
                static left => Loc.Format("tickets_ad_tomorrow", TimeUtils.Clock(TimeSpan.FromSeconds(left)))));
        tile.Add([daily, timer]);
        button.Object.Key("free").Add(notice.OnCorner());
        (button.TextSize, button.Clicked) = (44, () => offer.Watch(ad));
        // The time is cut to a whole number of half seconds: 10.3 s gives 20 and 10.5 s gives 21,
        // so Show runs about twice a second and not in every frame. The busy flag is part of the
        // value so that a change of it shows without waiting for the next step.
        offer._view = offer.Follow(Show).Value(() => ((long)(Time.UnscaledNow / RefreshInterval), offer._isBusy));
        return offer;

        void Show()
        {
            var (isOffered, canWatch) = (ad.IsOffered, ad.CanWatch);
            (daily.ActiveSelf, timer.ActiveSelf) = (isOffered, !isOffered);
            button.ShowAd(canWatch);
            button.Interactable = canWatch && !offer._isBusy && !offer.IsLocked;
            notice.Text = button.Interactable ? Kit.Badge.Dot : "";
        }

        static SceneObject Word() => Fonts.Action(32, Palette.White).Says().Shrinks().In(Box.Fill(left: 14, right: 14));

        static SceneObject Badge(Tones tones, SceneObject word) => new PlateFace { Tones = tones }.At(28, -20, 330, 44, word);
    }

    /// <summary>
    /// Attaches the offer to the tile, which is why both factories call this before they use
    /// Follow.
    /// </summary>
    SceneObject Build(TileFace face, int size, int amount) => face.In(Box.Across(176),
            Picture = PackTiles.Heap(_mode.Icon, size, 124, Box.On(0, 0.5f, 0, 0, x: 156, y: -4)),
            Fonts.Number(72, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(30).In(Box.Fill(left: 320, right: 300))
                .Key("tickets_amount", amount),
            buyButton.In(Box.On(1, 0.5f, 250, 108, x: -155, y: 4)))
        .With(this).With(new Button(PassClick));

    void PassClick()
    {
        // The row has its own tap area, so it must respect the button's state, or a tap beside a
        // disabled button would still press it.
        if (buyButton.Interactable) buyButton.Click();
    }

    void Watch(ITicketAd ad)
    {
        // The button's look can lag behind these flags, so they are checked again before an ad
        // starts.
        if (_isBusy || IsLocked) return;
        _isBusy = true;
        // Relies on the callback coming once, whatever the outcome: only it clears the busy flag,
        // and until then the row stays disabled.
        ad.Watch(Object, isGranted =>
        {
            _isBusy = false;
            if (isGranted) _granted(this, ad.Tickets);
        });
    }
}
