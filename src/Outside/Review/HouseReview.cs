/*
 * Hands out review tickets and shows a thank-you card for each one that is redeemed. Request has
 * to come first, since Launch accepts only a ticket from there that is still unused. Both report 0
 * for success, Launch not until the card is dismissed.
 */
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>Stands in for the store's review dialog: shows a card that thanks for the stars.</summary>
public sealed class HouseReview : IStoreReview
{
    const int Refused = 1, BadTicket = 2;

    readonly HashSet<object> _tickets = [];

    /// <summary>Whether to hand out no review tickets, as a real store may.</summary>
    public bool Refuses { get; set; }

    public void Request(Action<int, object?> done)
    {
        var ticket = Refuses ? null : new object();
        if (ticket != null) _tickets.Add(ticket);
        // The callback runs before Request returns, and a refusal passes a null ticket.
        done(ticket is null ? Refused : 0, ticket);
    }

    public void Launch(object ticket, Action<int> done)
    {
        // Remove checks the ticket and uses it up in one step, so launching the same one twice
        // reports BadTicket. Plain objects are compared by reference, so no other object can
        // match.
        if (_tickets.Remove(ticket)) new ThanksCard { Dismissed = () => done(0) }.Open();
        else done(BadTicket);
    }
}

public sealed class ThanksCard() : Overlay(order: 110)
{
    readonly SceneObject _heart = new Icon(Icons.Heart).In(Box.Of(200, 200));

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 56, Panels.Margin, 62), spacing: 40,
        new SceneObject("Picture", Box.Of(200, 200)) { new GlowFace { Color = Palette.Rose.Fade(0.3f), Blur = 70 }.In(Box.Fill()), _heart },
        Panels.Title().In(Box.Of(760, 114)).Key("review_title"),
        Fonts.BodyLight(40).Tells(align: TextAlign.Centre).In(Box.Across()).Key("review_text"),
        new PushButton { Tones = Tones.Second, Clicked = Dismiss }.In(Box.Of(460, 130)).Key("page_close"));

    protected override void Start()
    {
        _heart.PopIn(delay: 0.15f);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
    }
}
