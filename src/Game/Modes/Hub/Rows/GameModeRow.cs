/*
 * Provides the layout and refresh that all mode rows share, while subclasses supply the mode, text
 * keys, look and action. Build must place the parts before Refresh is called, which then shows or
 * hides the row, sets mark, price and button colour, and calls RefreshContent. That passes values
 * to SetTickets and SetStanding, which compare them with the last ones and write texts only on a
 * change.
 */
namespace Spindrift.Modes;

/// <summary>Base of the rows in the list of modes: emblem, the player's result, the price of an entry, and a button.</summary>
public abstract class GameModeRow : Component
{
    public const float Width = 1000, Height = 318;

    const float Left = 344;

    public static readonly Color noTicketsColor = Color.Hex("#F17070");

    public readonly PushButton actionButton = new() { IsDisplay = true, TextSize = 58 };
    public readonly Counter ticketsCounter = new() { Height = 64, IconGrowth = -8 };
    public readonly Badge notification = new();

    readonly Label _title = Fonts.Display(76, Palette.White).Lifted().Says(align: TextAlign.Left),
        _info = Fonts.Body(34, Palette.White).Says(align: TextAlign.Left).Shrinks(24),
        _free = Fonts.Action(42, Palette.MintHi).Lifted().Says(align: TextAlign.Left).Shrinks(24);
    /// <summary>
    /// Runs ApplyTexts when SetStanding asks for it and when the language changes, so the standing
    /// is translated anew without a new value.
    /// </summary>
    readonly Follower _view;
    (string Key, long? Value) _standing = ("", null);
    /// <summary>
    /// Starts at -1 so that a first balance of 0 counts as a change and is written.
    /// </summary>
    long _tickets = -1;

    protected GameModeRow() => _view = this.Follow(ApplyTexts).Language();

    public abstract IGameMode Mode { get; }

    public int UnlockRuns => Mode.UnlockRuns;

    protected abstract string TitleKey { get; }

    protected virtual string ActionKey => "modes_enter";

    protected virtual string? DescriptionKey => null;

    private protected abstract ModeLook Look { get; }

    /// <summary>Updates the row. Texts are created only for changed values.</summary>
    public void Refresh()
    {
        // A hidden row stops here and keeps its old texts and mark, so callers must check IsOn
        // before they trust the mark.
        if (!(Object.ActiveSelf = Mode.IsVisible)) return;
        var isFree = Mode.IsFreeEntry;
        notification.Text = Mode.HasNotification ? Badge.Dot : "";
        (ticketsCounter.Object.ActiveSelf, _free.Object.ActiveSelf) = (!isFree, isFree);
        var tones = isFree ? Tones.Primary : Tones.Second;
        // Refresh is called repeatedly while the page is open, so the tones are set only when they
        // really change.
        if (!ReferenceEquals(actionButton.Tones, tones)) actionButton.Tones = tones;
        RefreshContent();
    }

    internal SceneObject Build()
    {
        var look = Look;
        (actionButton.Clicked, ticketsCounter.Icon) = (OnAction, look.Ticket);
        var tile = new TileFace { Paint = look.Paint, IsSideways = true }.In(Box.Of(Width, Height),
            new Mask().In(Box.Fill(), look.Rings().At(-16, -17, 352, 352)),
            new WellFace { Radius = 1000, Darkness = 0.6f }.At(60, 59, 200, 200),
            new Icon(look.Emblem).At(82, 81, 156, 156),
            new Row { Spacing = ModeInfoButton.TitleGap, Pack = Pack.Start }.At(Left, 26, Width - Left, 96,
                _title.In(Box.Fit()).Key(TitleKey), new ModeInfoButton(_title, look.Accent, look.Rules).Build()),
            _info.At(Left, 116, 630, 44),
            ticketsCounter.At(Left, 206),
            _free.At(Left, 206, 320, 64).Key("modes_free"),
            actionButton.At(680, 174, 290, 116).Key(ActionKey),
            notification.OnCorner()).Named(GetType().Name).With(this);
        // The description is optional and is decided here once; a key that changes later has no
        // effect.
        if (DescriptionKey is { } key)
            tile.Add(Fonts.BodyLight(32).Says(align: TextAlign.Left).Shrinks(24).At(Left, 160, 330, 38).Key(key));
        return tile;
    }

    /// <summary>
    /// Called only while the mode is visible. It should report its values through SetTickets and
    /// SetStanding, which makes repeated calls cheap.
    /// </summary>
    protected abstract void RefreshContent();

    /// <summary>Opens the mode. The list stays open behind its window, so that closing that returns to it.</summary>
    protected abstract void OnAction();

    protected virtual string Written(long value) => $"{value}";

    protected void SetTickets(long tickets)
    {
        if (tickets == _tickets) return;
        (_tickets, ticketsCounter.Text, ticketsCounter.Color) = (tickets, $"{tickets}", tickets < 1 ? noTicketsColor : Palette.Lamp);
    }

    /// <param name="value">The value; null shows a dash.</param>
    protected void SetStanding(string key, long? value)
    {
        // Key and value are compared together, since the same number under another key needs a new
        // text.
        if (_standing == (key, value)) return;
        _standing = (key, value);
        _view.Refresh();
    }

    void ApplyTexts()
    {
        var (key, value) = _standing;
        // The key is empty until the first SetStanding, and a refresh before that must leave the
        // text alone. A known value goes through Written, so each mode keeps its own number
        // format.
        if (key != "") _info.Text = Loc.Format(key, value is { } known ? Written(known) : InfiniteFormat.Nothing);
    }
}
