/*
 * Builds a gallery stage whose buttons each send rewards to or from the counters in a different
 * way. Most handlers go through Credit, which freezes a counter, changes the amount and starts a
 * flight, or through Spend, which changes the amount without freezing. Lend prepares the flight of
 * a single tween for both. Flights run on the shared CoroutineRunner, which must exist by the time
 * a button is clicked.
 */
namespace Spindrift.Framework;

/// <summary>Gallery scenes with a button for each way of flying rewards to a counter.</summary>
static class RewardScenes
{
    const string Life = "life", Ticket = "duelTicket";

    static readonly string[] s_counted = [Currency.Coins, Currency.Gems, Currency.Keys, Ticket];

    static BaseResourcesController Purse => Resolver.Need<BaseResourcesController>();

    internal static SceneObject Flights()
    {
        var (lives, time) = (new Counter(Icons.Heart), Counter.Timer());
        var (label, bar) = (Fonts.Number(90).Lifted().Says("0"), new Image { Color = Palette.Saffron, FillAmount = 0 });
        var (counting, slider) = (new AnimatableLabel { textCounter = label }, new ImageSlider { image = bar, MaxValue = 500 });
        // Used twice: the collection reads its destination and preset from it, and the key icon
        // inside the collection carries it as a component.
        var template = new FlyingRewardDescriptionComponent { destinationName = Currency.Keys, presetName = FlightPresets.Default };
        var collection = new CollectionToDestinationTween { description = template, delay = 0.1f };
        var views = new SceneborneToDestinationTween();
        // Kept in a variable because its click is also handed to the stage below. Goods.Give
        // credits the rewards itself, so this does not use Credit. The 25,000 coins fly as 10
        // icons, the maximum, and the 8 gems as 8.
        var give = Button("Give", static from => Goods.Give(from, (Currency.Coins, 25_000), (Currency.Gems, 8)));
        return GalleryStage.Showing(
            new Row { Spacing = 24 }.In(Box.From(40, 34, 68),
                [.. s_counted.Select(static code => UITrackingResourceView.Pill(code, 0, 0))]),
            new Row { Spacing = 12 }.In(Box.From(40, 124, 68), RewardTargets.Mark(lives.At(0, 0), Life), time.At(0, 6))
                .With(new TrackingResourceView { resourceName = Life, resourceValueText = lives, timeText = time }),
            Fonts.Display(130).Lifted().Says("Rewards").At(90, 330, 900, 160),
            label.At(90, 560, 900, 110).With(counting),
            new WellFace { Radius = 8 }.At(190, 690, 700, 32, bar.In(Box.Fill(6, 6, 6, 6)).With(slider)),
            views.At(460, 820, 160, 160,
                new Icon(Icons.Coin).In(Box.Of(110, 110))
                    .With(new FlyingRewardDescriptionComponent { destinationName = Currency.Coins, clone = true })),
            new Grid { Columns = 2, Cell = new(0, 130), Spacing = new(30, 40) }.At(90, 1080, 900, 640,
                give.With(GalleryStage.Does(give.Get<PushButton>()!.Click, after: 0.3f)),
                Button("Icons of a counter", static from => Credit(Currency.Gems, 6, Lend(Currency.Gems, FlightPresets.Hud, from))),
                Button("Copies of a view", _ => Credit(Currency.Coins, 150, views.Run())),
                Button("A collection", from => Credit(Currency.Keys, 5, collection.Run(from, reverse: false))),
                Button("Spend a ticket", static from => Spend(Ticket, from)),
                Button("Spend a life", static from => Spend(Life, from)),
                Button("Count", _ =>
                {
                    // Label and bar both run from 0 to 500 in one second. The slider's maximum is
                    // also 500, so the bar is full just as the label ends.
                    counting.AnimateCounter(0, 500, 1f, "{0}", "{0}!");
                    slider.Object.Count(0, 500, 1, slider.SetValue);
                })),
            collection.In(Box.Fill(), new Icon(Icons.Key).In(Box.Of(96, 96)).With(template)));
    }

    static SceneObject Button(string text, Action<SceneObject> clicked)
    {
        var button = new PushButton(text) { Tones = Tones.Neutral, TextSize = 44 };
        button.Clicked = () =>
        {
            // The hint comes first, so that it is in place before the handler changes any
            // resource.
            Resolver.Find<IResourceHints>()?.HintResourceChange("gallery");
            clicked(button.Object);
        };
        return button.In(Box.Fill());
    }

    /// <summary>
    /// The start position is read now, at the click, but Run is an iterator: no object is created
    /// or moved until a coroutine runner advances it.
    /// </summary>
    static IEnumerator Lend(string code, string preset, SceneObject from) =>
        ToDestinationTweenProvider.GetTween(code, preset).SetStartPosition(from.WorldPosition).Run(unscaled: true, skipSetActive: false);

    /// <summary>
    /// The order matters: the counter is frozen at the old amount before the new one is credited,
    /// and the flight starts last. A ToDestinationTween to the destination of that name unfreezes
    /// it when it announces its arrival.
    /// </summary>
    static void Credit(string code, long amount, IEnumerator flight)
    {
        Resolver.Need<IUIFreezeResourceController>().Freeze(code);
        Purse.IncreaseResourceValue(code, amount);
        CoroutineRunner.Instance!.Run(flight);
    }

    /// <summary>
    /// Takes one while there is any left, and otherwise grants three so that the button can be used
    /// again: 2, 1, 0, 3, 2. Nothing is frozen here, so the counter need not wait for the flight.
    /// </summary>
    static void Spend(string code, SceneObject on)
    {
        Purse.IncreaseResourceValue(code, Resolver.Need<IGlobalVariables>().GetCurrency(code) > 0 ? -1 : 3);
        CoroutineRunner.Instance!.Run(Lend(code, FlightPresets.Back, on));
    }
}
