using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class ElementTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_toggle_scrolls_to_its_page_and_a_page_that_comes_near_lights_its_toggle()
    {
        var list = new Column().In(Box.Across(), [.. Enumerable.Range(0, 5).Select(static _ => new SceneObject("Page", Box.Across(400)))]);
        var (view, group) = (new ScrollView { Content = list }, new ToggleGroup());
        var toggles = list.Children.Select((_, i) => new Toggle { Group = group, Value = i == 0 }).ToList();
        var paginator = new ScrollPaginator { scrollRect = view };
        foreach (var (toggle, page) in toggles.Zip(list)) paginator.navigationPoints.Add(new(toggle, page));
        _game.Add(new Canvas().In(Box.Fill(),
            [view.At(0, 0, 500, 400, list).With(paginator), .. toggles.Select(static t => t.At(0, 0, 9, 9))]));
        _game.Step(2);
        toggles[3].Value = true;
        _game.Play(0.25f);
        Assert.InRange(view.Offset.Y, 100, 1100);
        Assert.Same(toggles[3], group.Chosen);
        _game.Play(0.5f);
        Assert.Equal(1200, view.Offset.Y, 0.5f);

        view.Offset = new(0, 400 + 0.06f * 1600);
        Assert.Same(toggles[3], group.Chosen);
        view.Offset = new(0, 400 + 0.04f * 1600);
        _game.Play(1);
        Assert.Equal((toggles[1], 464), (group.Chosen, MathF.Round(view.Offset.Y)));
    }

    [Fact]
    public void After_two_schemes_a_reset_brings_the_first_colours_back()
    {
        var (image, label) = (new Image { Color = Palette.Mint }, Fonts.Body(30).Lifted().Says());
        var outline = label.Style.OutlineColor;
        var coloring = new UIElementColoring
        {
            settings =
            [
                new("a", new(image, Palette.Coral), new(label, Palette.Coral, isOutline: true)), new("b", [new(image, Palette.Violet)]),
            ],
        };
        foreach (var name in (string[])["a", "b", "unknown"]) coloring.SetColors(name);
        Assert.Equal((Palette.Violet, Palette.Coral), (image.Color, label.Style.OutlineColor));
        coloring.ResetColors();
        Assert.Equal((Palette.Mint, outline), (image.Color, label.Style.OutlineColor));
    }

    [Fact]
    public void A_discount_shows_again_after_there_was_none()
    {
        var label = new DiscountLabel();
        var tag = _game.Add(label.Tag());
        Assert.DoesNotContain(tag, static part => part.Active);
        label.SetDiscount(20);
        Assert.All(tag, static part => Assert.True(part.Active));
        Assert.Equal("20%", label.discountText!.Text);
    }
}
