using System.Numerics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class TutorialObjectTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly List<string> _heard = [];

    public TutorialObjectTests()
    {
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;      // no developer's buttons
        new SpindriftApp().BeginAndLoad();
        _game.Play(1);
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("hit miss", "hit", "hit", false)]
    [InlineData("hit miss", "miss", "miss", false)]
    [InlineData("hit miss", "back", "hit", false)]
    [InlineData("hit", "miss", "", true)]
    [InlineData("miss", "hit", "", true)]
    [InlineData("", "miss", "", false)]
    public void A_hint_at_an_object_ends_by_a_button_that_has_a_callback_or_by_any_if_none_has(
        string callbacks, string press, string heard, bool stays)
    {
        Button hit = new(), miss = new();
        var (look, ui) = (new SceneObject("Look"), new BaseTutorialForSceneNodeAnimation());
        var hint = new TutorialForSceneNode { completeButton = hit, missClickButton = miss, showObjects = Showing(look), ui = ui };
        Add(new SceneObject("Hint", Box.Fill()) { hint, ui, look, hit.In(Box.Of(9, 9)), miss.In(Box.Of(9, 9)) });
        hint.Show(new TutorialParameters { callback = Callback("hit"), missclickCallback = Callback("miss") });
        hint.Show(new TutorialParameters { callback = Hears("second"), missclickCallback = Hears("second") });
        _game.Step(2);
        Assert.True(look.Active);
        if (press == "back") BackKey.Press();
        else (press == "hit" ? hit : miss).Click();
        _game.Step(4);
        Assert.Equal((heard, stays, stays), (string.Join(' ', _heard), hint.IsActive, look.Active));

        Action? Callback(string name) => callbacks.Contains(name) ? Hears(name) : null;
    }

    [Fact]
    public void The_circle_closes_on_its_target_in_whole_steps_and_frees_the_screen_when_it_has_opened()
    {
        var (circle, target) = (CircleBlackOutController.LoadedInstance, Add(new SceneObject("Target", Box.At(100, 300, 80, 80))));
        var pressable = Eyes.Targets().Count;
        circle.PlayForward(Hears("closed"), target);
        _game.Play(0.2f);
        Assert.InRange(circle.spriteMask.Scale.X, 10, 40);
        Assert.Equal(0, circle.spriteMask.Scale.X % 1);
        Assert.InRange(Vector2.Distance(target.Box!.OnScreen.Centre, circle.spriteMask.Box!.OnScreen.Centre), 0, 1);
        _game.Play(0.3f);
        Assert.Equal((0, 0), (circle.spriteMask.Scale.X, Eyes.Targets().Count));
        circle.PlayReverse(Hears("open"), null);
        _game.Play(0.5f);
        Assert.Equal(["closed", "open"], _heard);
        Assert.Equal(pressable, Eyes.Targets().Count);
    }

    [Theory]
    [InlineData(false, 8, 1)]
    [InlineData(true, 4, 3)]
    public void A_flight_ends_on_its_last_marker_moved_for_the_shape_of_the_screen_and_can_be_taken_back(bool reversed, float x, float y)
    {
        var markers = _game.Add(new SceneObject("Markers"));
        markers.Add([new SceneObject("A", at: new(4, 3, 0)), new SceneObject("B", at: new(8, 1, 0))]);
        var flight = new CurveMotionAnimation { _parentTransform = markers, reversePath = reversed, tweenTime = 0.5f, endScale = 2 };
        var flier = _game.Add(new SceneObject("Flier") { flight });
        flight.StartCurveAnimation(Hears("landed"));
        _game.Play(0.25f);
        Assert.Equal((true, false), (flight.IsAnimationRunned, markers.Children[0].Active));
        _game.Play(0.5f);
        var end = new Vector3(x * Screen.Width / Screen.Height * 0.75f, y, 0);
        Assert.InRange(Vector3.Distance(end, flier.WorldPosition), 0, 0.01f);
        Assert.Equal((false, 2), (flight.IsAnimationRunned, flier.Scale.X));
        flight.ResetCurveAnimation();
        Assert.Equal((Vector3.Zero, Vector3.One, "landed"), (flier.WorldPosition, flier.Scale, Assert.Single(_heard)));
    }

    [Fact]
    public void A_highlight_ignores_hiding_while_it_appears_and_rests_its_animator_afterwards()
    {
        var look = new SceneObject("Look");
        var animator = new Animator { States = [new("show", new("show", 0.5f)), new("hide", new("hide", 0.5f))] };
        var blob = new LightWeightBlob { visible = Showing(look) };
        _game.Add(new SceneObject("Blob") { blob, animator, look });
        blob.Init(isVisible: false);
        blob.Run(blob.Show());
        _game.Play(0.25f);
        Assert.Equal((true, false), (look.Active, blob.Visible));
        blob.Run(blob.Hide());
        _game.Play(1);
        Assert.Equal((true, true, false), (look.Active, blob.Visible, animator.Enabled));
        blob.Run(blob.Hide());
        _game.Play(0.25f);
        Assert.True(look.Active);
        _game.Play(0.5f);
        Assert.Equal((false, false), (look.Active, blob.Visible));
    }

    [Theory]
    [InlineData("button")]
    [InlineData("back")]
    [InlineData("off while it appears")]
    public void A_blob_locks_the_screen_while_it_appears_and_tells_its_owner_once_however_it_ends(string end)
    {
        var (text, close, slow, label) = (new LocalizedText(), new Button(), new Slow(), Fonts.Body(40).Says());
        var locker = new AwaitableButtonLocker { uiElement = close };
        var blob = new TutorialBlob { localize = text, closeButton = locker, showAction = slow, hideAction = slow };
        var pressable = Eyes.Targets().Count;
        Add(new SceneObject("Blob", Box.Fill()) { blob, slow, label.In(Box.Of(500, 90)).With(text), close.In(Box.Of(9, 9)).With(locker) });
        blob.Init("tutorial_tap_continue", showAdditionalDark: false, Hears("closed"));
        _game.Play(0.2f);
        BackKey.Press();
        Assert.Equal(("Tap to continue", false, 0), (label.Text, blob.IsVisible, Eyes.Targets().Count));
        if (end is "button" or "back")
        {
            _game.Play(1);
            Assert.Equal((true, 0), (blob.IsVisible, _heard.Count));
            if (end == "back") BackKey.Press();
            else close.Click();
            _game.Play(1);
            Assert.Equal((false, 1), (blob.IsVisible, _heard.Count));
        }
        blob.Object.ActiveSelf = false;
        _game.Play(0.5f);
        Assert.Equal(("closed", pressable), (Assert.Single(_heard), Eyes.Targets().Count));
    }

    [Fact]
    public void Items_of_the_edges_are_called_in_and_sent_away_also_when_the_edges_come_back()
    {
        var panel = UIPanelItemsController.Current!;
        panel.HideItem("Title", animatedHide: false);
        var shower = new TopPanelItemViewShowerComponent { topPanelResources = ["Title"], hideResources = ["Settings"], trackShows = true };
        _game.Add(new SceneObject("Shower") { shower });
        Assert.Equal((true, false), Seen());
        panel.Hide(animatedHide: false);
        panel.Show(animatedShow: false);
        Assert.Equal((true, false), Seen());
        shower.Enabled = false;
        Assert.Equal((false, false), Seen());

        (bool, bool) Seen()
        {
            _game.Play(1.5f);
            return (IsSeen("Title"), IsSeen("Settings"));
        }

        bool IsSeen(string name) => !((PanelItemView)panel.GetTutorialObject(name)!).IsHide;
    }

    [Fact]
    public void The_skip_button_hides_until_the_player_of_videos_finds_and_shows_it()
    {
        var button = new Button();
        Add(button.In(Box.Of(90, 90)).With(new SkipVideoButton()));
        Assert.False(button.IsOn);
        var found = S.DI<ISkipVideoButton>(onlyActive: false)!;
        found.onCLick += Hears("skip");
        found.Show();
        button.Click();
        Assert.Equal((true, "skip"), (button.IsOn, Assert.Single(_heard)));
    }

    [Fact]
    public void A_state_stands_where_its_template_says_counted_from_its_parent()
    {
        var parent = _game.Add(new SceneObject("Parent", at: new(5, 0, 0)));
        var state = StateLoader.Instance!.InstantiateState(static () => new SceneObject("State", at: new(1, 2, 0)), parent);
        Assert.Equal(new Vector3(6, 2, 0), state.WorldPosition);
        StateLoader.Instance.DestroyAndUnload(state);
        _game.Step();
        Assert.Empty(parent.Children);
    }

    static OnOffObjects Showing(SceneObject look) => new() { onObjects = [look] };

    Action Hears(string what) => () => _heard.Add(what);

    SceneObject Add(SceneObject o)
    {
        _game.Add(new SceneObject("Canvas", Box.Fill()) { new Canvas { Order = 15 }, o });
        _game.Step();
        return o;
    }

    sealed class Slow : AbstractAsyncAction
    {
        public override IEnumerator Do()
        {
            yield return Wait.Seconds(0.5f);
        }
    }
}
