/*
 * Drives the sea chart with scripted touches, a wheel and frames, and checks the camera, the map
 * fragments, the effects and the containers shown in the scene. The constructor starts a game on
 * the scripted input, loads the "sea" scene and plays one second before a test begins. Touch sends
 * one finger event and steps one frame, and Under turns a pixel into a world point, so a test can
 * check that the chart stayed under the finger. Eye is resolved on each use, so it also serves the
 * test that loads another scene.
 */
using System.Numerics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class SeaTests : IDisposable
{
    /// <summary>
    /// A pixel over open water. Drags start here because a press that lands on a button does not
    /// move the chart.
    /// </summary>
    static readonly Vector2 s_water = new(140, 330);

    readonly ScriptedInput _input = new();
    readonly TestGame _game;

    public SeaTests()
    {
        _game = TestGame.Start(new Devices { Input = _input });
        Assert.True(new SpindriftApp { Scene = "sea" }.BeginAndLoad());
        _game.Play(1);
    }

    static CameraController Eye => Resolver.Need<CameraController>();

    static Vector2 Place => Eye.View.Centre;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_chart_follows_the_finger_to_its_border_and_holds_only_what_is_near()
    {
        var held = Under(s_water);
        Touch(s_water, TouchPhase.Began);
        // A drag keeps the world point under the finger: what lay under s_water before must now
        // lie under the moved pixel.
        Touch(s_water + new Vector2(100, 50), TouchPhase.Moved);
        Assert.Equal(0, Vector3.Distance(held, Under(s_water + new Vector2(100, 50))), 0.01f);
        // Eleven moves, from 300 to 3300 pixels along both axes, push far past the border, so the
        // view has to stop with its lowest corner at (-30, -40).
        for (var i = 1; i < 12; i++) Touch(s_water + new Vector2(300 * i), TouchPhase.Moved);
        Touch(s_water, TouchPhase.Ended);
        _game.Play(1);
        Assert.Equal(0, Vector2.Distance(new(-30, -40), Eye.View.Min), 0.01f);
        Assert.True(Resolver.Need<LobbyMapController>().IsVisibleLoaded);
        // At this corner Fragment 9 is near and holds a drawing, while Fragment 2 is far away and
        // must hold none.
        Assert.Null(Find.Named("Fragment 2")!.Get<LobbyMapFragment>()!.groundRenderer.Drawing);
        Assert.NotNull(Find.Named("Fragment 9")!.Get<LobbyMapFragment>()!.groundRenderer.Drawing.Live());
    }

    [Fact]
    public void In_the_lobby_the_calm_sea_leaves_no_garbage_and_open_water_takes_a_drag()
    {
        _game.Game.Scenes.Load(LobbyContext.Name);
        _game.Finish();
        // Work left over from loading would count as garbage, so three seconds pass before the
        // thirty frames are measured.
        _game.Play(3);
        Assert.Equal(0, Garbage.Of(() => _game.Step(30)));
        var view = Eye.View;
        Touch(s_water, TouchPhase.Began);
        Touch(s_water * 2, TouchPhase.Moved);
        Assert.NotEqual(view, Eye.View);
    }

    [Fact]
    public void A_drag_that_begins_on_a_button_leaves_the_chart_alone()
    {
        // The button fills Content and so lies under the finger at s_water, which makes the drag
        // the button's and not the chart's.
        Find.Named("Content")!.Add(new Button().In(Box.Fill()));
        var view = Eye.View;
        Touch(s_water, TouchPhase.Began);
        Touch(s_water * 2, TouchPhase.Moved);
        Assert.Equal(view, Eye.View);
    }

    [Fact]
    public void The_wheel_zooms_at_the_pointer_and_the_zoom_springs_back_to_its_limit()
    {
        // The tap leaves the pointer at s_water. It has to come before the wheel, which carries no
        // position of its own.
        Touch(s_water, TouchPhase.Began);
        Touch(s_water, TouchPhase.Ended);
        var held = Under(s_water);
        _input.Wheel = 9;
        _game.Play(3);
        Assert.Equal(Eye.MinZoom, Eye.PlayerCamera.HalfHeight);
        Assert.Equal(0, Vector3.Distance(held, Under(s_water)), 1.5f);
    }

    [Fact]
    public void A_focus_move_refuses_others_and_answers_once()
    {
        var answers = 0;
        Assert.True(Eye.TryFocusAndZoomSmooth(new Vector2(8, 9), 0, true, () => answers++, 0.5f));
        // While a focus move is running, other requests are turned down with false. After 1 s the
        // 0.5 s move is over, and its callback must have come exactly once.
        Assert.False(Eye.TrySetZoom(20));
        _game.Play(1);
        Assert.Equal((1, false, new Vector2(8, 9), 0), (answers, Eye.IsBusy, Eye.TargetOrCurrentPosition, Eye.TargetOrCurrentZoomPercent));
    }

    [Fact]
    public void A_pinch_goes_a_little_beyond_the_limit_and_the_finger_that_stays_does_not_jerk_the_chart()
    {
        var pinches = 0;
        Eye.OnZoom += () => pinches++;
        Touch(s_water, TouchPhase.Began);
        Touch(s_water + new Vector2(50, 0), TouchPhase.Began, finger: 1);
        var zoom = Eye.PlayerCamera.HalfHeight;
        Touch(s_water + new Vector2(100, 0), TouchPhase.Moved, finger: 1);
        // The gap between the fingers grew from 50 to 100 pixels, so the half height shrinks by 50
        // times the factor. A smaller half height is a closer view.
        Assert.Equal(zoom - 50 * Eye.cameraZoomMult, Eye.PlayerCamera.HalfHeight, 0.001f);
        Touch(s_water + new Vector2(900, 0), TouchPhase.Moved, finger: 1);
        // A gap of 900 pixels runs into the hard stop, which lies zoomBoundOffset beyond MinZoom.
        // That extra range is open only while pinching; after the release the zoom returns to
        // MinZoom.
        Assert.Equal(Eye.MinZoom - Eye.zoomBoundOffset, Eye.PlayerCamera.HalfHeight, 0.001f);
        var place = Place;
        // The finger that stays is 900 pixels from this one. If the chart took that gap for a
        // drag, Place would jump.
        Touch(s_water, TouchPhase.Ended);
        _game.Step(3);
        Touch(s_water + new Vector2(900, 0), TouchPhase.Ended, finger: 1);
        _game.Play(2);
        // The two pinch moves belong to one gesture, so OnZoom is counted once.
        Assert.Equal((1, place, Eye.MinZoom), (pinches, Place, Eye.PlayerCamera.HalfHeight));
    }

    [Fact]
    public void A_third_finger_that_comes_and_goes_leaves_the_zoom_alone()
    {
        Touch(s_water, TouchPhase.Began);
        Touch(s_water + new Vector2(50, 0), TouchPhase.Began, finger: 1);
        Touch(s_water + new Vector2(200, 0), TouchPhase.Began, finger: 2);
        var view = Eye.View;
        // The finger that lifts is one of the first two, so fingers 0 and 2 remain, 200 pixels
        // apart instead of 50. That jump in distance must not be read as a pinch.
        Touch(s_water + new Vector2(50, 0), TouchPhase.Ended, finger: 1);
        _game.Step(3);
        Assert.Equal(view, Eye.View);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_camera_follows_a_boat_without_overshooting_until_a_finger_comes_and_a_label_stays_over_it(bool isHard)
    {
        var boat = _game.Add(new SceneObject("Boat", at: new Vector3(9, -6, 0), layer: SeaChart.Layer));
        var label = new FollowTargetComponent { followTarget = boat, stayOnScreen = true, marginRightTop = new(40) }.In(Box.Of(10, 10));
        Find.Named("Content")!.Add(label);
        Assert.True(Eye.TryFollowObject(boat, hardFollow: isHard));
        // A camera that follows something is taken, so a focus request is refused even for the
        // same boat.
        Assert.False(Eye.TryFocusOnObjectSmooth(boat));
        _game.Step();
        // A hard follow stands on the boat after a single frame, while a soft one is still on its
        // way.
        Assert.Equal(isHard, Place.X == 9);
        for (var i = 0; i < 300; i++)
        {
            _game.Step();
            // The boat lies at 9, so a larger value on any of the 300 frames would be an
            // overshoot.
            Assert.InRange(Place.X, 0, 9);
        }
        Assert.Equal(0, Vector2.Distance(new(9, -6), Place), 0.01f);
        // The camera now centres on the boat, so a label that follows the boat has to be in the
        // middle of the screen.
        Assert.Equal(0, Vector2.Distance(new Vector2(Screen.Width, Screen.Height) / 2, label.Box!.OnScreen.Centre), 1f);

        Touch(s_water, TouchPhase.Began);
        // The finger has ended the following, so the boat leaves the view on the right. The label
        // stays behind at the edge, held 40 pixels inside it by marginRightTop.
        boat.Position = new Vector3(90, -6, 0);
        _game.Step(2);
        Assert.False(Eye.IsFollowing);
        Assert.Equal(Screen.Width - 40, label.Box.OnScreen.Centre.X, 1f);
    }

    [Fact]
    public void A_flight_that_was_drawn_saved_and_loaded_is_flown_around_its_new_place()
    {
        var tool = new CameraDescrTest();
        _game.Add(new SceneObject { tool });
        // The path is drawn around (100, 0, 0). Flown around (-4, 1, 0), its points shift by
        // (-104, 1), so it starts at (-4, 1) and ends at (4, 1).
        AnimationDescrKeeper.Instance.AddDescr(new CameraMoveAnimDescr
        {
            Name = "bow", duration = 2, relativePosition = new(100, 0, 0),
            points = [new(100, 0, 0), new(108, 4, 0), new(100, 4, 0), new(108, 0, 0)],
        });
        tool.Load("bow");
        tool.Save("copy");
        Eye.ApplyMovingDescr(AnimationDescrKeeper.Instance.GetDescr("copy")!, new Vector3(-4, 1, 0));
        _game.Play(0.25f);
        // The rise must be at least as large as the way to the right. On a cubic Bezier curve with
        // points[2] as its first handle, an eighth of the way gives about 1.3 up and 0.3 right.
        // With points[1] first it would be 1.3 up and 2.3 right, and the check would fail.
        Assert.InRange(Place.Y - 1, Place.X + 4, 3);        // it sets off upwards
        _game.Play(0.75f);
        // Halfway along the same curve, x is (-4 - 12 + 12 + 4) / 8 = 0 and y is (1 + 15 + 15 + 1)
        // / 8 = 4.
        Assert.Equal(0, Vector2.Distance(new(0, 4), Place), 0.25f);
        _game.Play(1.2f);
        Assert.Equal(0, Vector2.Distance(new(4, 1), Place), 0.01f);
    }

    [Fact]
    public void A_fragment_tries_a_failed_layer_again_and_stays_empty_when_it_is_dropped_while_loading()
    {
        _game.Allow("Late");
        var fragment = Find.All<LobbyMapFragment>().First(static fragment => fragment.IsLoaded);
        fragment.Unload();
        fragment.Load();
        // No frame has passed since Load, so the loading is dropped while under way, and nothing
        // that arrives during the next half second may be put into the renderers.
        fragment.Unload();
        _game.Play(0.5f);
        Assert.Equal((false, null), (fragment.IsLoaded, fragment.waterRenderer.Drawing));

        var water = fragment.waterPath;
        // The path is swapped while the fragment is empty, so the next Load meets it. A layer that
        // fails does not hold up the fragment: IsLoaded becomes true with the ground drawn and the
        // water missing.
        fragment.waterPath = Bundled.Link(Bundled.Lobby, "Late");
        fragment.Load();
        _game.Until(() => fragment.IsLoaded);
        Assert.Equal((true, false), (Life.Alive(fragment.groundRenderer.Drawing), Life.Alive(fragment.waterRenderer.Drawing)));
        fragment.waterPath = water;
        // The notice that the camera moved is what makes the fragment try its missing layer again,
        // now with the restored path.
        Eye.InternalCameraPosChanged();
        _game.Until(() => Life.Alive(fragment.waterRenderer.Drawing));
        Assert.All(Find.All<LobbyMapFragment>(), static one => Assert.Equal(one.IsLoaded, Life.Alive(one.groundRenderer.Drawing)));
    }

    [Fact]
    public void Slow_frames_switch_all_effects_off_and_quick_ones_bring_the_water_back_first()
    {
        Find.First<FXDisabler>()!.goodFramesToEnable = 2;
        // These are 15 s at 20 frames a second, slow enough to leave only the simple water on.
        for (var i = 0; i < 300; i++) _game.Game.Advance(0.05);
        Assert.Equal([false, false, false, true], Shown());
        _game.Play(15);
        // Recovery goes in steps: the full water has replaced the simple one, while surf and
        // glints are still off.
        Assert.Equal([false, false, true, false], Shown());

        static bool[] Shown() => [.. ((string[])["Surf", "Glints", "Water", "Simple"]).Select(name => Find.Named(name) != null)];
    }

    [Fact]
    public void A_container_takes_what_is_stored_and_choosers_come_one_after_another()
    {
        var (selection, chooser) = (new ObjectViewSelectionUI(), new Chooser());
        ImageObjectContainerStateView red = new(), blue = new();
        var flag = new ObjectContainerViewUI { states = [red, blue], button = new Button() };
        var looks = new SceneObject("Flag") { flag, new SceneObject("red") { red }, new SceneObject("blue") { blue } };
        _game.Add(new SceneObject("Objects") { selection, looks });
        _game.Step(3);
        // The provider is asked at once, and its stored "red" is put on without a frame in
        // between.
        selection.SetIObjectContainerViewStateProvider(chooser);
        selection.SetShowAction(chooser);
        Assert.True(red.IsActive);

        var ends = 0;
        selection.HideEvent += () => ends++;
        flag.button.Clicked!();
        // The tap has run Show up to its first yield, so blue is on already. This request arrives
        // while that chooser is still busy and has to wait for it.
        selection.Customize(["Flag", "Unknown"]);
        Assert.Equal((false, true), (red.IsActive, blue.IsActive));
        _game.Step(5);
        // The second chooser tried red on and reset it, so the stored blue is back. HideEvent came
        // once for the two of them together.
        Assert.Equal((1, "blue", "blue"), (ends, chooser.Stored, flag.ActiveState));
    }

    [Fact]
    public void A_state_starts_its_branch_once_and_turns_its_figure_once_on_the_way_out()
    {
        var turn = new AnimatorTransformCompensatorStateBehaviour { onOutTransitionActions = [new(CompensatorActionEnumerator.rotare, 9)] };
        var branch = new BranchAnimStateBehaviour { branchObjectName = "Wing", branchAnimName = "flap" };
        Animator body = new() { States = [new("fly", null, turn, branch), new("sit")] };
        Animator wing = new() { States = [new("rest"), new("flap")] };
        var (branches, compensator) = (new BranchAnimatorsContainer(), new AnimatorTransformCompensator { xRot = false, yRot = false });
        var wings = new SceneObject("Wing") { wing, new BranchAnimatorRegistrator() };
        var bird = _game.Add(new SceneObject("Bird") { body, branches, compensator, wings });
        branches.Init(body);
        compensator.Init(bird, bird, bird, bird, body);
        _game.Play(0.5f);
        // Progress beyond 0.3 shows that the branch was started once; a restart on each frame
        // would keep it near zero.
        Assert.True(wing.Current is { State.Name: "flap", NormalizedTime: > 0.3f });
        body.CrossFade("sit", 0.3f);
        _game.Play(0.5f);
        // The turn of 9 is applied once for the whole transition. Once per frame of the 0.3 s fade
        // would add up to far more.
        Assert.Equal(9, bird.Angle, 0.01f);
    }

    static Vector3 Under(Vector2 pixel) => Eye.PlayerCamera.ScreenToWorld(new Vector3(pixel, 10));

    /// <summary>
    /// Each event gets a frame of its own, so two fingers never change within the same frame.
    /// </summary>
    void Touch(Vector2 at, TouchPhase phase, int finger = 0)
    {
        _input.Touch(at, phase, finger);
        _game.Step();
    }

    /// <summary>Alone it picks blue and keeps it; for many it tries red on and gives up.</summary>
    sealed class Chooser : IObjectViewSelectionUIAction, IObjectContainerViewStateProvider
    {
        public string Stored = "red";

        public event Action<string>? ResetStateEvent;

        public event Action<string, string>? SaveStateEvent, SetStateEvent;

        public IEnumerator Show(IObjectContainerView container, bool isFromSequencerCommand)
        {
            SetStateEvent!(container.Name, "blue");
            yield return null;
            // Stored changes only in SaveState, so whoever listens to this event has to call back
            // there for the choice to last.
            SaveStateEvent!(container.Name, "blue");
        }

        public IEnumerator ShowMany(IReadOnlyList<IObjectContainerView> containers)
        {
            // Single throws unless exactly one container arrives, so the name without a container
            // must have been dropped before.
            SetStateEvent!(containers.Single().Name, "red");
            yield return null;
            ResetStateEvent!(containers[0].Name);
        }

        public void Cancel() { }

        public string GetState(string containerName) => Stored;

        public void SaveState(string containerName, string state) => Stored = state;
    }
}
