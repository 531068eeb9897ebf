/*
 * Builds a gallery scene in which the lobby's elements work together on four sample offers. For
 * each offer, Build makes a switch and a page: the paginator ties the switch to the page's place
 * in the list, and the colouring gives the title the offer's colour when the switch changes. Page
 * puts together the icon, countdown and discount tag of one offer.
 */
namespace Spindrift.Lobby;

/// <summary>Gallery: a list of offers with a switch for each page, tags, timers, and a title in the colours of the page.</summary>
static class ElementsScene
{
    internal static SceneObject Build()
    {
        (string Name, string Icon, int Discount, Color Color)[] offers =
        [
            ("Coins", Icons.Coin, 20, Palette.Saffron), ("Gems", Icons.Gem, 0, Palette.CoralHi),
            ("Keys", Icons.Key, 45, Palette.MintHi), ("Chests", Icons.ChestEpic, 70, Palette.VioletHi),
        ];
        var title = Fonts.Display(124).Lifted().Says("Elements");
        // Each scheme is named after its offer, and the switches below look it up by that same
        // name.
        var coloring = new UIElementColoring
        {
            settings = [.. offers.Select(offer => new UIElementColoring.ColorSettings(offer.Name, [new(title, offer.Color)]))],
        };
        var list = new Column { Spacing = 60, Padding = new Insets(60) }.In(Box.Across());
        var (view, group, switches) = (new ScrollView { Content = list }, new ToggleGroup(), new Row { Spacing = 40 }.At(90, 330, 900, 80));
        var paginator = new ScrollPaginator { scrollRect = view };
        foreach (var (name, icon, discount, _) in offers)
        {
            // The list is empty only during the first pass, so just the first switch starts on.
            var toggle = new Switch { Group = group, Value = list.Children.Count == 0, Changed = _ => coloring.SetColors(name) };
            switches.Add(toggle.In(Box.Of(116, 62)));
            list.Add(Page(icon, discount));
            // Must follow the Add above, as it takes the page as the list's last child.
            paginator.navigationPoints.Add(new(toggle, list.Children[^1]));
        }
        return GalleryStage.Showing(
            title.At(90, 140, 900, 140).With(coloring), switches.With(group), view.At(60, 460, 960, 1200, list).With(paginator));
    }

    static SceneObject Page(string icon, int discount)
    {
        var (tag, time, timer) = (new DiscountLabel(), Fonts.Number(64, Palette.SaffronHi).Says(), new NotScriptletTimer());
        // Varies the countdown by page: a discount of 0 gives 600, and one of 20 gives 2600.
        timer.BeginCount(600 + 100 * discount);
        var page = new PanelFace().In(Box.Across(760),
            new Icon(icon).In(Box.On(0.5f, 0.58f, 380, 380)),
            time.In(Box.FromBottom(200)).With(new UITextTimerView { label = time, timer = timer }),
            tag.Tag());
        // Tag creates the label and hides it with a discount of 0, so the real value has to be set
        // afterwards. The gems, with 0, keep theirs hidden.
        tag.SetDiscount(discount);
        return page;
    }
}
