/*
 * Shows the VIP offers as a column of PrivilegeOfferRow, with one button that claims whatever is
 * due. Layout builds the page and ties the claim button to PrivilegesManager.Changed and the
 * benefit texts to the language. Opening subscribes Close to the lobby's tabs and closing removes
 * it again, so the two must stay paired. The rows do their own buying and claiming; the window
 * only calls them in turn and gives them a common text size.
 */
using Spindrift.Lobby;

namespace Spindrift.Shop;

/// <summary>Shows the four VIP offers. It lies below the lobby's counters and tabs, which stay usable; any tab closes it.</summary>
public sealed class PrivilegesPopup : UIDisplayWindow
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "PrivilegesPopup");

    /// <summary>Orders among the lobby's layers: above its side buttons, and above its frame.</summary>
    const int BelowFrame = 7, AboveFrame = 11;

    /// <summary>
    /// Rows are 302 high, so a step of 344 leaves 42 between them; their tops are at 290, 634, 978
    /// and 1322.
    /// </summary>
    const float FirstRow = 290, RowStep = 344, BenefitsMaxFontSize = 32, BenefitsMinFontSize = 24, RowDelay = 0.05f;

    readonly PrivilegesManager _privileges = Resolver.Need<PrivilegesManager>();
    readonly PushButton _claimAll = new() { IsDisplay = true, TextSize = 56 };
    readonly Badge _claimAllDot = new();
    /// <summary>
    /// This is the order on screen, of claiming and of popping in. It differs from the enum, where
    /// AdFree comes before Monthly.
    /// </summary>
    readonly PrivilegeOfferRow[] _rows =
        [new(PrivilegeOffer.DailyGift), new(PrivilegeOffer.Monthly), new(PrivilegeOffer.AdFree), new(PrivilegeOffer.LifetimeGems)];

    /// <summary>
    /// Kept from opening to closing, so that Close is removed from the tabs it was added to,
    /// whatever BarController.Instance is by then.
    /// </summary>
    IReadOnlyList<TabButton> _barButtons = [];

    protected override bool IsFullScreen => true;

    public static void Show() => S.DI<IWindowsManager>()?.ShowWindow(Link);

    public void Close() => HideWindow();

    public void ClaimAll()
    {
        foreach (var row in _rows) row.ClaimIfAvailable();
    }

    protected override SceneObject Layout()
    {
        Object.Add(new Canvas { Order = BelowFrame });
        _claimAll.Clicked = ClaimAll;
        this.Follow(RefreshClaimAll).Event(show => _privileges.Changed += show, show => _privileges.Changed -= show);
        // Translations differ in length, so a new language needs a new common size as well as new
        // texts.
        this.Follow(ShowBenefits).Language();
        var page = new SceneObject("Page", Edges.Upper())
        {
            new GlowFace { Color = Palette.VioletLip.Fade(0.3f), Blur = 400 }.At(140, 100, 800, 700),
            new RaysFace { Color = Palette.VioletHi.Fade(0.26f), IsLight = true, Count = 20, Length = 900, From = 0 }.At(102, 196, 0, 0),
            new Icon(Icons.Crown).At(40, 132, 124, 124),
            Fonts.Display(128, Palette.Saffron).Lifted().Says(align: TextAlign.Left).At(186, 126, 400, 140).Key("vip_title"),
            _claimAll.At(620, 158, 420, 98, _claimAllDot.OnCorner()).Named("ClaimAll").Key("vip_claim_all"),
        };
        for (var i = 0; i < _rows.Length; i++) page.Add(_rows[i].Build(Box.At(40, FirstRow + RowStep * i, 1000, 302)));
        // The close button covers the settings button.
        page.Add(new Canvas { Order = AboveFrame }.In(Box.Fill(),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = Close }.At(958, 22, 94, 92).Named("Close")));
        // A tap on the ground closes the window; the rows stop taps with their own invisible
        // image.
        var ground = new TileFace { Paint = new(Palette.SeaMid, Palette.SeaEdge), Radius = 0, Outline = 0, Foot = 0 };
        return new("Vip", Box.Fill()) { ground.In(Box.Fill(-8, -8, -8, -8)).With(new Button(Close)), page };
    }

    protected override void OpenedElement()
    {
        _barButtons = BarController.Instance?.TabButtons ?? [];
        foreach (var tab in _barButtons) tab.Clicked += Close;
        for (var i = 0; i < _rows.Length; i++) _rows[i].Object.PopIn(i * RowDelay);
        if (VipTicketsInfo.IsDue) Run(VipTicketsInfo.ShowOnce());
    }

    protected override void ClosedElement()
    {
        foreach (var tab in _barButtons) tab.Clicked -= Close;
    }

    void RefreshClaimAll()
    {
        _claimAll.Interactable = _privileges.HasClaimable;
        _claimAllDot.Text = _claimAll.Interactable ? "!" : "";
    }

    /// <summary>Shows all benefits in the same size, at which the longest fits.</summary>
    void ShowBenefits()
    {
        // Every label returns to 32 before measuring, because an earlier run may have left a
        // smaller size and the widths would not match the calculation below.
        foreach (var row in _rows) (row.Benefits.Text, row.Benefits.Size) = (Loc.Get(row.BenefitsKey), BenefitsMaxFontSize);
        var fit = PrivilegeOfferRow.BenefitsWidth / _rows.Max(static row => row.Benefits.PreferredSize.X);
        // If the widest text measures 900 at size 32, 780 / 900 * 32 is 27.7 and all rows get 27.
        // A width of 600 would give 41 and is held at 32; one of 1300 would give 19 and is held at
        // 24.
        var size = Math.Clamp(MathF.Floor(BenefitsMaxFontSize * fit), BenefitsMinFontSize, BenefitsMaxFontSize);
        foreach (var row in _rows) row.Benefits.Size = size;
    }
}
