/*
 * Builds two tags, one with words and one with a ticket icon and a number, and lets the state of
 * the attempts decide which is active. The constructor makes both, Over hangs them at the button's
 * corner, and Show switches them; in a state such as Locked neither is visible.
 */
namespace Spindrift.Modes;

/// <summary>A tag over the upper left corner of the button that starts a run: free, or so many tickets.</summary>
sealed class RunPrice : Component
{
    readonly Label _amount = Fonts.Number(40).Says();
    readonly SceneObject _free, _tickets;

    /// <param name="ticket">Key of the tickets' currency.</param>
    internal RunPrice(string ticket)
    {
        var word = Fonts.Action(34, Palette.Ink).Says();
        (word.Margins, _amount.Margins) = (new Insets(26, 0, 26, 0), new Insets(0, 0, 26, 0));
        _free = Tag(Tones.Buy, word.In(Box.Fit()).Key("inf_free_run"));
        _tickets = Tag(Tones.Neutral, TicketIcon(ticket), _amount.In(Box.Fit()));
    }

    internal static SceneObject TicketIcon(string ticket) =>
        new("Ticket", Box.Of(90, 62)) { new Icon(CurrencyIcons.Of(ticket)).At(16, 0, 62, 62) };

    /// <param name="x">The button's corner.</param>
    internal SceneObject Over(float x, float y) => this.At(x - 34, y - 26, 0, 0, _free, _tickets);

    /// <summary>
    /// The play tab passes the price of a run here, not the number of tickets owned. NoTickets
    /// keeps the tag and changes only the number's colour.
    /// </summary>
    internal void Show(InfiniteAttemptState state, int tickets)
    {
        (_free.ActiveSelf, _tickets.ActiveSelf) =
            (state == InfiniteAttemptState.Free, state is InfiniteAttemptState.Ticket or InfiniteAttemptState.NoTickets);
        (_amount.Text, _amount.Color) = ($"{tickets}", state == InfiniteAttemptState.NoTickets ? Palette.NoMoney : Palette.Lamp);
    }

    static SceneObject Tag(Tones tones, params ReadOnlySpan<SceneObject> content)
    {
        var tag = new PlateFace { Tones = tones }.In(Box.From(0, 0, 62), content).With(new Row());
        tag.Angle = 5;
        return tag;
    }
}
