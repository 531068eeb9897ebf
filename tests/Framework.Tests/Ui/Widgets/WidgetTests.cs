/*
 * Runs small UI widgets inside a live test game and checks what they leave behind: text, colour,
 * scale, place and the number of callbacks. Most tests build a widget, put it in a box, add it to
 * the game that the whole class shares through one field, and then step or play that game before
 * asserting, because layout and animation need frames. The picker, selection and font settings
 * tests call their objects directly and play no frames. The two helpers at the end supply named
 * pictures and a picker that counts its refusals.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class WidgetTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case starts its own game
    /// and Dispose ends it before the next one in this class.
    /// </summary>
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_text_remembers_what_was_stored_and_does_without_its_label()
    {
        var label = new Label();
        _game.Add(label.In(Box.Fill()));
        UIText text = label;
        text.Text = "stored";
        // With andValue false only the label changes. Text keeps answering "stored" while the
        // label shows "shown", so reading Text does not simply read the label.
        text.SetText("shown", andValue: false);
        Assert.Equal(("stored", "shown", true), (text.Text, label.Text, (bool)text));
        // From here the text has no label. A write must still be remembered, the colour reads as
        // clear, and the conversion to bool turns false.
        _game.Game.DestroyNow(label.Object);
        text.Text = "later";
        Assert.Equal(("later", Color.Clear, false), (text.Text, text.Color, (bool)text));
    }

    [Fact]
    public void An_input_field_tells_of_what_code_writes_and_may_be_missing()
    {
        var field = new InputField { Label = new Label() };
        _game.Add(field.In(Box.Fill(), field.Label.In(Box.Fill())));
        var (input, heard) = ((UIInputField)field, "");
        // The listener is attached before the assignment below, since it is that write from code
        // which must raise the event.
        input.onValueChanged += text => heard = text;
        input.text = "Tova";
        input.ActivateInputField();
        Assert.Equal(("Tova", true, true, false), (heard, input.isFocused, (bool)input, (bool)new UIInputField()));
    }

    [Fact]
    public void Font_settings_replace_only_what_they_name()
    {
        var (settings, old, fresh) = (TextSettings.Current, new Font("old"), new Font("fresh"));
        settings.DefaultFont = old;
        settings.Fallbacks.Add(old);
        // An empty reference names no font and no fallbacks are given, so both settings keep the
        // old font.
        new GlyphsetFontSettings { defaultFont = new AssetReference() }.Setup();
        Assert.Equal((old, old), (settings.DefaultFont, settings.Fallbacks.Single()));

        var picture = Picture("shell");
        // Here the references do hold something, but a picture is no font. The default font
        // becomes null, and of the two fallbacks only the fresh font is kept, in place of the old
        // one. The sprite asset's picture becomes reachable by its name.
        new GlyphsetFontSettings
        {
            defaultFont = new(picture), fallbackFonts = [new(fresh), new(picture)],
            defaultSpriteAsset = new(new TextPictures { pictures = [picture] }),
        }.Setup();
        Assert.Equal((null, fresh, picture), (settings.DefaultFont, settings.Fallbacks.Single(), settings.NamedPictures["shell"]));
    }

    [Fact]
    public void A_twinkle_sparkles_near_its_place_without_garbage_or_the_prizes_dice_and_goes_home_when_stopped()
    {
        var (image, twinkle, home) = (new Image(), new Twinkle(), new Vector2(50, 60));
        // Scale starts at zero and the time scale is zero, so any sparkle seen below comes from
        // the twinkle itself and does not depend on game time.
        var o = image.In(Box.On(0, 0, 10, 10, home.X, home.Y)).With(twinkle);
        (o.Scale, Time.Scale) = (Vector3.Zero, 0);
        _game.Game.Random.Reseed(7);
        // This is the first draw after seed 7. The seed is then set again, so the same draw at the
        // end gives the same number only if the twinkle took nothing from this generator.
        var due = Dice.Range(0, 1000);
        _game.Game.Random.Reseed(7);
        _game.Add(o);
        Assert.Equal(0, Garbage.Of(() => _game.Play(7)));
        // Steps until the alpha lies between 0.5 and 0.9, in the middle of a sparkle, with 600
        // steps as the limit so that a still twinkle fails the test instead of hanging it.
        for (var i = 0; i < 600 && image.Color.A is < 0.5f or > 0.9f; i++) _game.Step();
        Assert.InRange(o.Scale.X, 0.5f, 0.9f);
        // The lower bound proves that it has left its home, the upper one that it stays within its
        // wander distance.
        Assert.InRange(Vector2.Distance(home, o.Box!.Place), 0.001f, twinkle.wander);
        twinkle.Enabled = false;
        // Stopping sets the scale to one, not back to the zero it had at the start.
        Assert.Equal((Vector3.One, home, 1, due), (o.Scale, o.Box.Place, image.Color.A, Dice.Range(0, 1000)));
    }

    [Fact]
    public void One_item_is_selected_at_a_time_and_only_another_one_is_news()
    {
        SelectableData[] items = [new(), new(), new()];
        var chosen = new List<int>();
        var choice = new SelectableDataController(items) { onDataChanged = item => chosen.Add(Array.IndexOf(items, item)) };
        // 0 and the first 2 are news. The second 2 changes nothing, and -1 and 3 lie outside the
        // three items, so item 2 stays selected.
        foreach (var index in (int[])[0, 2, 2, -1, 3]) choice.Select(index);
        Assert.Equal([false, false, true], items.Select(static item => item.IsSelected));
        // Selecting the same item again after a deselect is no news either. After Clear the
        // controller no longer reports its items, so selecting item 1 adds nothing to the list.
        items[2].Deselect();
        items[2].Select();
        choice.Clear();
        items[1].Select();
        Assert.Equal([0, 2], chosen);
    }

    /// <summary>
    /// Starting at 1, three steps forward pass 2 and 3 and come back to 1, and one step back wraps
    /// to 3. After x the step is refused and 2 stays. An empty list shows 0, and moves on it are
    /// not counted as refusals.
    /// </summary>
    [Theory]
    [InlineData(">>>", "1", 0)]
    [InlineData("<", "3", 0)]
    [InlineData(">x>", "2", 1)]
    [InlineData(">>0<>", "0", 0)]
    public void A_picker_goes_round_unless_it_is_disabled_or_empty(string moves, string shown, int refusals)
    {
        var picker = new Picker { valueText = new Label() };
        picker.Setup([1, 2, 3]);
        foreach (var move in moves)
        {
            if (move == '>') picker.PickNextValue();
            else if (move == '<') picker.PickPrevValue();
            else if (move == 'x') picker.Disable();
            else picker.Setup([]);
        }
        Assert.Equal((shown, refusals), (picker.valueText.Text, picker.Refusals));
    }

    [Fact]
    public void An_avatar_falls_back_on_its_first_picture_and_gets_a_button_when_it_needs_one()
    {
        var (first, clicks) = (Picture("first"), 0);
        var view = new AvatarView { image = new Image { Sprite = first, TakesTouches = false } };
        _game.Add(view.image.In(Box.Fill()).With(view));
        // Null brings back the picture the image had before the first Init, not the second or
        // third.
        view.Init(Picture("second")).Init(Picture("third")).SetSprite(null);
        // The view was given no button, so this call has to provide one, and it makes the image
        // take touches. The click after RemoveAllListeners must leave the count at 1.
        view.AddOnClickAction(_ => clicks++);
        view.button!.Click();
        view.RemoveAllListeners();
        view.button.Click();
        Assert.Equal((first, 1, true), (view.image.Sprite, clicks, view.image.TakesTouches));
    }

    [Theory]
    [InlineData("avSeal_hd", 0.74f, false, false)]
    [InlineData("photograph", 1, true, false)]
    [InlineData(null, 1, false, true)]
    public void A_portrait_stands_a_creature_on_its_disc_cuts_a_photograph_round_and_else_shows_the_ball(
        string? name, float scale, bool isCut, bool showsBall)
    {
        var copy = _game.Add(new AvatarView().Portrait(Box.Of(100, 100)).Copy());
        // A creature is set first in each case, so the second Init must also undo the creature's
        // scale and not merely start from a fresh view.
        copy.Get<AvatarView>()!.Init(Picture("avWhale")).Init(name is null ? null : Picture(name));
        Assert.Equal(scale, copy.GetBelow<Image>(inactive: true)!.Object.Scale.X);
        Assert.Equal((isCut, showsBall), (copy.GetBelow<RoundMask>(true)!.Enabled, copy.GetBelow<PortraitFace>(true)!.ShowsBall));
    }

    /// <summary>
    /// Three against three gives 300 at full scale. Three against four finds the opposite entry and
    /// gives 340, with the scale 0.8 of the count four. Two against four has no such entry and
    /// keeps its own 200. One has no entry at all and takes the default height of 50.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 300, 1)]
    [InlineData(3, 4, 340, 0.8f)]
    [InlineData(2, 4, 200, 0.8f)]
    [InlineData(4, 2, 400, 0.8f)]
    [InlineData(1, 0, 50, 1)]
    public void A_column_takes_its_size_from_its_own_count_and_its_scale_from_the_fuller_side(
        int own, int opposite, float height, float scale)
    {
        var (left, right) = (Column(), Column());
        left.oppositePanel = right;
        for (var i = 0; i < 4; i++) (left.Object.Children[i].ActiveSelf, right.Object.Children[i].ActiveSelf) = (i < own, i < opposite);
        _game.Step();
        Assert.Equal((height, scale), (left.Object.Box!.Size.Y, left.Object.Scale.X));
        // With unchanged counts a further step must allocate nothing.
        Assert.Equal(0, Garbage.Of(() => _game.Step()));

        ChildViewsAdjuster Column() => _game.Add(new ChildViewsAdjuster
        {
            defaultSize = new(100, 50),
            settings =
            [
                new() { amount = 2, size = new(200) }, new() { amount = 3, size = new(300) },
                new() { amount = 4, size = new(400), scale = new(0.8f) },
            ],
            settingsIfOpposite = [new() { amountThis = 3, amountOpposite = 4, sizeIfOppositeChange = new(340) }],
        }.In(Box.Of(1, 1), new("a"), new("b"), new("c"), new("d"))).Get<ChildViewsAdjuster>()!;
    }

    [Theory]
    [InlineData("shown")]
    [InlineData("never shown")]
    [InlineData("switched off")]
    public void A_blob_that_hides_answers_once_and_is_gone(string fate)
    {
        var (blob, answers) = (new SimpleTextBlob(), 0);
        _game.Add(blob.Bubble(Box.Of(0, 0)));
        if (fate != "never shown") blob.Show("Hello");
        _game.Play(1);
        Assert.Equal(fate == "never shown" ? 0 : 1, blob.Object.Scale.X);
        blob.Hide(_ => answers++);
        // Switching the object off in the middle of hiding must neither lose the answer nor keep
        // the blob alive.
        if (fate == "switched off") blob.Object.ActiveSelf = false;
        _game.Play(1);
        Assert.Equal((1, true), (answers, blob.Object.IsDestroyed));
    }

    [Fact]
    public void A_follower_sticks_to_its_target_until_that_is_destroyed()
    {
        var (item, target) = (new FollowToSceneNodeItem(), _game.Add(new SceneObject("Target", at: new Vector3(3, 4, 0))));
        _game.Add(new SceneObject("Item") { item });
        item.FollowTarget(target);
        _game.Step();
        // The item keeps the last place it copied, even though its target is gone during the next
        // two steps.
        target.Destroy();
        _game.Step(2);
        Assert.Equal(new Vector3(3, 4, 0), item.Object.WorldPosition);
    }

    static Sprite Picture(string name) => new(null, default, Vector2.One) { Name = name };

    sealed class Picker : BaseTwoSidePicker<int>
    {
        public int Refusals;

        protected override void PickFailureAction() => Refusals++;

        protected override string ValueToString(int value) => $"{value}";
    }
}
