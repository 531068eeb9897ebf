/*
 * Tries out small interface components that do not depend on each other: the entrance of popups,
 * the feedback of a pressed button, boxes that follow others, the palette and the offer to remove
 * ads. Each test starts its own TestGame and ends it with the using declaration, so the class
 * keeps no state. The test of the offer also fills the Resolver with the services its components
 * ask for, before it adds them.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Meta;

namespace Spindrift.Tests;

public sealed class SmallWidgetTests
{
    [Fact]
    public void A_part_comes_in_after_its_delay_also_in_a_pause_and_takes_touches_only_then()
    {
        using var game = TestGame.Start();
        var (group, done) = (new CanvasGroup(), 0);
        game.Add(group.In(Box.Of(100, 100)));
        Time.Scale = 0;
        PopupIntroAnimation.Hide(group);
        PopupIntroAnimation.FadeScaleIn(group, delay: 0.4f, onComplete: () => done++);

        // 0.35 seconds is still within the delay of 0.4, so the part stays as Hide left it.
        game.Play(0.35f);
        Assert.Equal((0, 0.9f), (group.Alpha, group.Object.Scale.X));
        game.Play(0.5f);
        // 0.85 seconds have passed, 0.45 of them after the delay: more than half visible, but
        // touches have to wait until the entrance is complete.
        Assert.Equal((true, false, 0), (group.Alpha > 0.5f, group.Interactable, done));
        game.Play(0.5f);
        Assert.Equal((1, 1, true, true, 1), (group.Alpha, group.Object.Scale.X, group.Interactable, group.BlocksTouches, done));

        // Without a group there is nothing to wait for: the callback comes at once, despite the
        // delay and without a frame in between.
        PopupIntroAnimation.FadeScaleIn(null, delay: 1, onComplete: () => done++);
        Assert.Equal(2, done);
    }

    /// <summary>
    /// The usable button shrinks to 95 per cent of its own scale of 2 and darkens to 0.85; the
    /// other one does not react.
    /// </summary>
    [Theory]
    [InlineData(true, 1.9f, 0.85f)]
    [InlineData(false, 2, 1)]
    public void A_usable_button_gives_way_once_and_comes_back_as_it_was(bool isUsable, float size, float light)
    {
        using var game = TestGame.Start();
        var face = new Icon { Color = Color.White.Fade(0.5f) };
        var feedback = new PressFeedback { target = face };
        var button = game.Add(new Button { Interactable = isUsable }.In(Box.Of(100, 100)).With(face).With(feedback));
        button.Scale = new Vector3(2);

        ((IPressHandler)feedback).Press(null!);
        ((IPressHandler)feedback).Press(null!);
        // The second press must not add to the first, which would give a size of 1.805 and a light
        // of 0.7225. The alpha of 0.5 is left alone.
        Assert.Equal((size, new Color(light, light, light, 0.5f)), (button.Scale.X, face.Color));

        // The button goes away without a release, and no frame follows, so the old look has to
        // return in the act of switching off.
        button.ActiveSelf = false;
        Assert.Equal((2, Color.White.Fade(0.5f)), (button.Scale.X, face.Color));
    }

    [Fact]
    public void Boxes_fill_their_parent_and_match_another()
    {
        using var game = TestGame.Start();
        var filling = new FillParentRect().In(Box.On(0, 1, 10, 10, x: 7));
        var target = new SceneObject("Target", Box.Of(100, 50)) { filling };
        var matching = new MatchRectSize { target = target, padding = new(10, 0) }.In(Box.Fill());
        game.Add(new SceneObject("Parent", Box.Of(500, 500)) { target, matching });
        game.Step();
        // The size of 10 by 10 gives way to the parent's, while the box's own offset of 7 stays.
        Assert.Equal((new Vector2(100, 50), new Vector2(7, 0)), (filling.Box!.Size, filling.Box.Place));
        // 100 plus the padding of 10. The anchors remain stretched, so the size has to come out
        // right in spite of the parent's 500.
        Assert.Equal((new Vector2(110, 50), Vector2.One), (matching.Box!.Size, matching.Box.AnchorMax));
    }

    [Fact]
    public void Every_role_has_the_colour_of_its_name_and_what_is_unknown_is_magenta()
    {
        using var game = TestGame.Start();
        var (palette, magenta) = (new UiPalette(), new Color(1, 0, 1));
        // Parse throws for a field without a role of its name. Each field is white again before
        // the next is tried, so a role that reads another role's field would not find the clear
        // colour.
        foreach (var field in typeof(UiPalette).GetFields())
        {
            field.SetValue(palette, Color.Clear);
            Assert.Equal(Color.Clear, palette.Get(Enum.Parse<UiColorRole>(field.Name, ignoreCase: true)));
            field.SetValue(palette, Color.White);
        }
        Color[] unknown = [palette.Get((UiColorRole)35), palette.Get((UiColorRole)(-1)), UiPalette.Hex("sea")];
        Assert.Equal([magenta, magenta, magenta], unknown);

        var icon = new Icon { Color = Color.White.Fade(0.5f) };
        game.Add(icon.In(Box.Of(10, 10)).With(new UiPaletteColor { role = UiColorRole.Gems }));
        // The role replaces the colour but not the icon's own transparency.
        Assert.Equal(Palette.Rose.Fade(0.5f), icon.Color);
    }

    [Fact]
    public void The_offer_to_remove_ads_gives_way_once_they_are_known_to_be_bought_off()
    {
        using var game = TestGame.Start();
        var services = new DIResolver();
        services.Register<AdOffers.NoAdsDataManager>(new AdOffers.NoAdsDataManager());
        services.Register<Ads.AdvertisementManager>(new Ads.AdvertisementManager());        // without a profile it allows no ads
        Resolver.D = services;
        SceneObject offer = game.Add(new("Offer")), thanks = game.Add(new("Thanks"));
        // The component sits on the very object that it has to switch off.
        offer.Add(new NoAdsVisibilityComponent { noAds = { onObjects = [thanks], offObjects = [offer] } });
        game.Step();
        Assert.Equal((true, false), (offer.Active, thanks.Active));

        // Until this has run it is not known whether ads are bought off, and the offer stays.
        game.Add(new SceneObject("Start") { new NoAdsDataManagerIniter() });
        game.Step(2);
        Assert.Equal((false, true), (offer.Active, thanks.Active));
    }
}
