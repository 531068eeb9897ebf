/*
 * Shows the payment window for one Listing and reports how it ended. The buttons and Close lead to
 * Choose, which lets the first choice count and calls Pay where an order is to be written. A
 * successful Paid shows the thanks for a moment before End, while other outcomes end at once. End
 * belongs to the base class and calls TellEnd, which passes the outcome to Ended.
 */
using System.Collections;
using System.Globalization;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>The stand-in store's payment window. The back key and the end of the scene close it.</summary>
sealed class Checkout : HouseCover
{
    /// <summary>Seconds for which the thank-you stays visible.</summary>
    const float Farewell = 0.7f;

    public required Listing Listing;
    public required Func<string, string> IconOf;

    /// <summary>Writes the order; returns false if that failed.</summary>
    public required Func<bool> Pay;

    /// <summary>Called once, with the outcome.</summary>
    public required Action<Outcome> Ended;

    /// <summary>
    /// Covers the buttons but not the thanks, so that Thank can hide the one and show the other.
    /// </summary>
    readonly CanvasGroup _choices = new();
    SceneObject _panel = null!, _picture = null!, _thanks = null!;
    /// <summary>
    /// Null until something is chosen or the window ends. Once set, it blocks further choices.
    /// </summary>
    Outcome? _outcome;

    public enum Outcome
    {
        Closed,
        Refused,
        Paid,
        PaidLater,
        PaidAndLost,
    }

    protected override void Wake()
    {
        // Must be built before the panel, because Choices places it there and changes its box.
        _thanks = new Row { Spacing = 24 }.In(Box.Fill(), new Icon(Icons.Check).In(Box.Of(120, 120)),
            Fonts.Display(110, Palette.MintHi).Lifted().Says().In(Box.Fit()).Key("house_store_thanks"));
        _thanks.ActiveSelf = false;
        _panel = Panels.Of(new Insets(Panels.Margin, 34, Panels.Margin, 50), spacing: 34,
            new Row { Spacing = 20 }.In(Box.Across(96), new Icon(Icons.TabStore).In(Box.Of(84, 84)),
                Fonts.Display(72, Palette.White).Lifted().Says().In(Box.Fit()).Key("house_store_title")),
            Shelf(),
            HouseNotice.Of("house_store_no_money", "house_store_no_money_text"),
            Choices()).Closable(Close);
        base.Wake();
        Object.Add(new DimFace().In(Box.Fill()));
        Object.Add(_panel);
    }

    protected override void Enable()
    {
        base.Enable();
        _panel.PopIn();
        _picture.PopIn(delay: 0.1f);
    }

    /// <summary>
    /// Reports an outcome even if the window is switched off from outside. During the thanks that
    /// is still Paid, as Choose has already set it, and the later End in Thank is then ignored.
    /// </summary>
    protected override void Disable() => End();

    protected override void Close() => Choose(Outcome.Closed);

    /// <summary>
    /// Ending without a choice counts as Closed.
    /// </summary>
    protected override void TellEnd() => Ended(_outcome ??= Outcome.Closed);

    SceneObject Shelf()
    {
        _picture = new MedallionFace { Color = Palette.SaffronHi, Width = 14 }
            .In(Box.Of(280, 280), new Icon(Listing.Image).In(Box.Of(170, 170)));
        // Shows only what the player gains and what has an icon: amounts of 100 and -50 give a
        // single chip, for the 100.
        var goods = Listing.Goods.Where(good => good.Amount > 0 && IconOf(good.Code) != "").Select(Chip).ToArray();
        var description = Fonts.Body(38, Palette.Lamp).Says().Shrinks(26).In(Box.Across(54)).Key(Listing.Description);
        var chips = new Row { Spacing = 36 }.In(Box.Across(84), goods);
        (description.ActiveSelf, chips.ActiveSelf) = (Listing.Description != "", goods.Length > 0);
        return new TileFace { Paint = new Paint(Palette.Abyss5, Palette.Abyss3) }.In(Box.Across(),
            new SceneObject("Picture", Box.Across(290))
            {
                new Mask().In(Box.On(0.5f, 0.5f, Panels.Inner - 20, 560, y: -100),
                    new RaysFace { Color = Palette.SaffronHi.Fade(0.26f), From = 120, Length = 370, IsLight = true }
                        .In(Box.On(0.5f, 0.5f, 0, 0, y: 100))),
                new GlowFace { Color = Palette.Saffron.Fade(0.3f), Blur = 60 }.In(Box.Of(220, 220)),
                _picture,
            },
            Fonts.Display(84, Palette.SaffronHi).Lifted().Says().Shrinks(40).In(Box.Across(100)).Key(Listing.Title),
            description,
            chips).With(new Column { Padding = new Insets(30, 40, 30, 34), Spacing = 8 });
    }

    SceneObject Chip((string Code, long Amount) good) => new Row { Spacing = 10 }.In(Box.Fit(),
        new Icon(IconOf(good.Code)).In(Box.Of(72, 72)),
        Fonts.Number(62, Palette.White).Lifted().Says(good.Amount.ToString(CultureInfo.InvariantCulture)).In(Box.Fit()));

    SceneObject Choices()
    {
        var buy = new PushButton($"{Loc.Get("house_store_buy")} · {Listing.PriceText}", () => Choose(Outcome.Paid))
        {
            Tones = Tones.Buy, TextSize = 68, Breathes = true,
        };
        var buttons = new Column { Spacing = 30 }.In(Box.Across(), buy.In(Box.Of(Panels.Inner - 20, 160)).Named(nameof(Outcome.Paid)),
            Lesser("house_store_refuse", Outcome.Closed, 420, 104));
        // These outcomes can be chosen only with debug tools: payments that complete later or get
        // lost, and a refusal.
        if (DebugModel.allowDebugTools)
        {
            buttons.Add(new Row { Spacing = 28 }.In(Box.Across(80),
                Lesser("house_store_later", Outcome.PaidLater, 380, 80), Lesser("house_store_lost", Outcome.PaidAndLost, 380, 80)));
            buttons.Add(Lesser("house_store_declined", Outcome.Refused, 420, 80));
        }
        // Lets the thanks lie over the buttons. Otherwise the column would give it a place of its
        // own, and the panel would grow when it appears.
        _thanks.Box!.IgnoresLayout = true;
        return new Column().In(Box.Across(), buttons.With(_choices), _thanks);
    }

    /// <summary>
    /// The button is named after its outcome, as the buy button is.
    /// </summary>
    SceneObject Lesser(string key, Outcome outcome, float width, float height) =>
        new PushButton { Tones = Tones.Neutral, Clicked = () => Choose(outcome) }.In(Box.Of(width, height)).Key(key).Named($"{outcome}");

    void Choose(Outcome outcome)
    {
        // Ignores a second press, and the back key while the thanks is showing.
        if (_outcome != null) return;
        // Pay is not called for Closed or Refused. For the others it must succeed: if Paid is
        // chosen and Pay returns false, the outcome becomes Refused and the window ends without
        // thanks, so no payment is reported whose order was not written.
        _outcome = outcome is Outcome.Closed or Outcome.Refused || Pay() ? outcome : Outcome.Refused;
        if (_outcome == Outcome.Paid) Run(Thank());
        else End();
    }

    IEnumerator Thank()
    {
        // Only makes the buttons invisible, so they keep their room and the thanks has an area to
        // fill. Presses that still reach them do nothing, since the outcome is set.
        _choices.Alpha = 0;
        _thanks.ActiveSelf = true;
        _thanks.PopIn();
        Swell.Play(_picture);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Upgrade);
        // Has to be real time, because the base class sets the time scale to 0 while the window is
        // open.
        yield return Wait.RealSeconds(Farewell);
        End();
    }
}
