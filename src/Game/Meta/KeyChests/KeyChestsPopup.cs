/*
 * Sells chests for keys and switches between two views in one window: the list of chests and the
 * prizes just won. Each purchase, from a tile or from the button that opens as many again, goes
 * through TryOpen, which either calls Open or offers the missing keys with Open as the
 * continuation. Open pays, rolls and credits first, and only then lets KeyChestsResult play the
 * animation. A change of the key balance recolours the buttons through Refresh.
 */
using Spindrift.Lobby;
using Spindrift.Reports;

namespace Spindrift.Meta;

/// <summary>Sells card chests for keys, one or ten at a time. Keys and prizes change at the press, before the animation.</summary>
public sealed class KeyChestsPopup : UIDisplayWindow, IWindowBackHandler
{
    public const int MultiOpen = 10;

    const float Width = 1000, CascadeStep = 0.07f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "KeyChestsPopup");

    /// <summary>The colours of a button whose price the player cannot pay. It can still be pressed, and offers keys.</summary>
    public static readonly Tones NotEnoughFill = Tones.Neutral with { Text = Palette.NoMoney };

    readonly Chest[] _chests = [new(ChestOffer.Common), new(ChestOffer.Rare), new(ChestOffer.Epic)];
    SceneObject _list = null!;
    SceneObject[] _tiles = [];

    /// <summary>
    /// The result view gets TryOpen rather than Open, so that opening again passes the same check
    /// of the keys.
    /// </summary>
    public KeyChestsPopup() => Result = new KeyChestsResult(TryOpen, Close);

    public static long Owned => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Keys);

    public IReadOnlyList<Chest> Chests => _chests;

    public KeyChestsResult Result { get; }

    public static void Show() => S.DI<IWindowsManager>()?.ShowWindow(Link);

    /// <summary>Opens chests. If there are too few keys it offers more, and opens the chests once there are enough.</summary>
    public void TryOpen(ChestOffer chest, int count)
    {
        // The price grows with the count: at a cost of 5, ten chests need 50 keys, so 50 open them
        // and 49 lead to the offer.
        if (Owned >= count * chest.Cost) Open(chest, count);
        else KeysShortagePopup.Show(chest.Type, count * chest.Cost, () => Open(chest, count));
    }

    /// <summary>Closes the prizes if they are shown, otherwise the window.</summary>
    public void Close()
    {
        if (Result.IsOn) ShowResult(false);
        else HideWindow();
    }

    void IWindowBackHandler.HandleBack() => Close();

    protected override SceneObject Layout()
    {
        _tiles = [.. _chests.Select(chest => chest.Build(TryOpen))];
        _list = Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 64), spacing: 36,
        [
            new Column { Spacing = 10 }.In(Box.Across(),
                new SceneObject("Title", Box.Across(116)) { Panels.Title().In(Box.Fill(left: 44, right: 44)).Key("key_chests_title") },
                new Row().In(Box.Across(68), new Counter(Icons.Key).At(0, 0).Shows(static () => Owned, static keys => $"x{keys}"))),
            .. _tiles,
        ]).Closable(Close).With(new Image { Color = Color.Clear });
        // Only the width is set here; the height of the list is left at 0.
        _list.Box!.SizeDelta = new(Width, 0);
        return new("Chests", Box.Fill()) { Panels.Beside(Close), _list, Result.Build(Width) };
    }

    protected override void Wake() => this.Follow(Refresh).Currency(Currency.Keys);

    protected override void OpenedElement()
    {
        // The three tiles start at 0, 0.07 and 0.14. This also runs when the player returns from
        // the prizes to the list.
        foreach (var (i, tile) in _tiles.Index()) tile.PopIn(i * CascadeStep);
    }

    protected override void ClosedElement() => BarWindowController.Instance?.UpdateCards();

    void Refresh()
    {
        foreach (var chest in _chests) chest.Show(Owned);
    }

    /// <summary>Opens the chests, unless the window has closed while keys were offered.</summary>
    void Open(ChestOffer chest, int count)
    {
        var keys = count * chest.Cost;
        // Everything is checked again because this may run as the continuation of the key offer,
        // long after the press. No keys have been taken at this point, so returning costs the
        // player nothing.
        if (!isVisible || IsHiding || Owned < keys || CardsManager.Instance is null) return;
        Resolver.Need<IGlobalVariables>().For("chest").SubtractCurrency(Currency.Keys, keys, save: true);
        // The prizes of all the chests go into one list, so ten chests are shown as a single
        // result.
        List<PrizeInformation> prizes = [];
        for (var i = 0; i < count; i++)
            foreach (var prize in ChestPrizes.Roll(chest.Type)) prizes.Merge(prize);
        // The counters must be held before the credit, or they would show the new coins and gems
        // before those fly out of their tiles.
        KeyChestsResult.HoldCounters(prizes);
        ChestPrizes.Credit(prizes.Total(PrizeType.COINS), prizes.Total(PrizeType.GEM));
        AnalyticSender.Instance?.SendEvent("lobby_chest_open",
            new Dictionary<string, object> { ["chest"] = $"{chest.Type}", ["count"] = count, ["keys"] = keys });
        // The prizes are made active before Result.Show, which starts a routine on them and reads
        // the position of the light on the screen.
        ShowResult(true);
        Result.Show(chest, count, prizes);
    }

    void ShowResult(bool isShown)
    {
        (_list.ActiveSelf, Result.Object.ActiveSelf) = (!isShown, isShown);
        if (!isShown) OpenedElement();
    }

    /// <summary>A row of the list with one kind of chest.</summary>
    public sealed class Chest(ChestOffer offer)
    {
        public readonly PushButton openOne = ButtonFor(offer, 1), openMany = ButtonFor(offer, MultiOpen);

        readonly ChestLidAnticipation _stir = new() { angle = 3 };

        internal SceneObject Build(Action<ChestOffer, int> open)
        {
            (openOne.Clicked, openMany.Clicked) = (() => open(offer, 1), () => open(offer, MultiOpen));
            var picture = new Icon();
            var tile = ChestLook.Tile(offer.Type, 290, picture, openOne.At(270, 134, 270, 120), openMany.At(560, 134, 318, 120));
            picture.Object.Add(_stir);
            return tile;
        }

        internal void Show(long keys)
        {
            // The chest stirs when at least one can be paid for, while each button is judged by
            // its own price. At a cost of 5, 20 keys light the button for one chest but leave that
            // for ten in the colours of a missing price. Neither is disabled, since the press must
            // reach TryOpen to offer keys.
            _stir.Enabled = keys >= offer.Cost;
            openOne.Tones = keys >= offer.Cost ? Tones.Second : NotEnoughFill;
            openMany.Tones = keys >= MultiOpen * offer.Cost ? Tones.Primary : NotEnoughFill;
        }

        static PushButton ButtonFor(ChestOffer offer, int count) => new($"×{count}  <sprite=3>{count * offer.Cost}") { TextSize = 52 };
    }
}
