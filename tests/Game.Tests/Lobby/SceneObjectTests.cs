/*
 * Runs parts of the game inside a live lobby and checks what they do over real frames. xUnit
 * builds a new instance of the class for each test case, so each case gets its own lobby from the
 * field initializer and ends it in Dispose. A test puts its components on a SceneObject, adds that
 * to the game, lets time pass with Step, Play or Until, and then compares state. Dress builds
 * containers with looks, while Delivery and Song are simple doubles whose length and state the
 * tests know exactly.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Lobby;
using static Spindrift.Tests.RewardRig;

namespace Spindrift.Tests;

/// <summary>Things that can be put into the lobby, there.</summary>
public sealed class SceneObjectTests : IDisposable
{
    readonly TestGame _game = InLobby();

    static IGlobalVariables Purse => Resolver.Need<IGlobalVariables>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Followers_of_a_composite_fade_the_old_look_out_and_then_the_new_one_in()
    {
        var fade = new ObjectContainerSetStateAlphaBehaviour { time = 0.5f };
        var flag = new ObjectContainerViewUI { setStateBehaviour = fade };
        var all = new CompositeObjectContainerViewUI();
        // The composite lists itself and a null beside the real container. SetState has to pass
        // over both, since following the self-reference would recurse without end.
        all.objects = [all, null, flag];
        var looks = Dress(flag, "Flag", "red", "blue");
        Dress(all, "All", "red", "blue");
        // Dress has just made the object that flag sits on, so the fade can only join it now.
        flag.Object.Add(fade);
        _game.Step(2);
        all.SetState("red", useDefaultBehaviour: true);
        _game.Until(() => looks[0].image.Sprite != null);

        // With the time scale at zero, the fade can get ahead only on unscaled time.
        Time.Scale = 0;
        all.SetState("blue", useDefaultBehaviour: false);
        // Neither this name nor the empty one below has a look, so both calls must leave "blue" as
        // the active state.
        all.SetState("green", useDefaultBehaviour: false);
        all.SetState("", useDefaultBehaviour: false);
        _game.Play(0.25f);
        Assert.Equal(("blue", "blue", false), (all.ActiveState, flag.ActiveState, looks[1].IsActive));
        // Half of the 0.5 s has passed, so an alpha on its way from 1 to 0.4 is near 0.7. The new
        // look is still inactive because its own fade waits for this one to end.
        Assert.Equal(0.7f, looks[0].image.Color.A, 0.05f);
        // An alpha below 1 shows that the second fade has begun, and 0.6 s then outlasts its 0.5
        // s.
        _game.Until(() => looks[1].image.Color.A < 1);
        _game.Play(0.6f);
        Assert.Equal((0.4f, 1, true), (looks[0].image.Color.A, looks[1].image.Color.A, Life.Alive(looks[1].image.Sprite)));
    }

    [Fact]
    public void A_figure_greets_a_picked_look_while_another_container_wears_something_else()
    {
        var figure = new Animator { States = [new("Idle"), new("wave", new AnimationClip("wave", 1))] };
        var greeting = new ObjectContainerSetStateSinewBehaviour
        {
            skeletonAnimation = figure, animationName = "wave", states = [new("Hat", "off")], defaultStates = [new("Hat", "on")],
        };
        ObjectContainerViewUI flag = new() { setStateBehaviour = greeting }, hat = new();
        var selection = new ObjectViewSelectionUI();
        _game.Add(new SceneObject { selection, figure, greeting });
        Dress(flag, "Flag", "red");
        Dress(hat, "Hat", "on", "off");
        _game.Step(3);
        selection.SetAnimatedState("Flag", "red");
        _game.Until(() => hat.ActiveState == "off");
        // The clip lasts 1 s. At about 0.8 s the hat still wears the entry from states; at about
        // 1.2 s the figure is back in Idle and defaultStates has been applied.
        _game.Play(0.8f);
        Assert.Equal(("off", "wave"), (hat.ActiveState, figure.Current?.State.Name));
        _game.Play(0.4f);
        Assert.Equal(("on", "Idle"), (hat.ActiveState, figure.Current?.State.Name));
    }

    [Fact]
    public void A_tile_that_is_used_again_tells_of_a_tap_once_and_begins_unselected()
    {
        var (mark, told) = (new SceneObject(), new List<string>());
        var tile = new ObjectPanelViewUI { button = new Button(), selected = new() { onObjects = [mark] } };
        _game.Add(new SceneObject("Tile") { tile, mark });
        tile.Init("Flag", "red").SetOnClickCallback(tapped => told.Add(tapped.State)).ToggleSelectedView(true);
        // The callback and the selection were set after the first Init only. This second one has
        // to clear the selection but keep the single callback, which then reports the new state.
        tile.Init("Flag", "blue");
        Assert.Equal((false, false, "blue"), (mark.Active, ((IValueObservable<bool>)tile).Value, tile.Object.Name));
        tile.button.Clicked!();
        tile.SetInteractable(false);
        // The delegate is called directly, so the refusal cannot come from the button's handling
        // of input: a tile that is not interactable must keep quiet by itself.
        tile.button.Clicked();
        Assert.Equal(["blue"], told);
    }

    [Fact]
    public void A_bird_pecks_until_it_takes_off_and_its_song_is_silent_in_a_pause()
    {
        var (song, told) = (new Song { shortName = "song" }, new List<string>());
        var (lifting, flying) = (new AnimStateEventBehaviour(), new AnimSubMachineEventBehaviour());
        lifting.StateEnteredEvent += _ => told.Add("entered");
        lifting.StateExitedEvent += _ => told.Add("left");
        flying.SubMachineEntered += _ => told.Add("flies");
        // The way leads from sit to eat and back, then through lift into the sub-machine behind
        // fly. The test fires neither of the two On transitions, so the behaviours on the states
        // have to do it.
        var animator = new Animator
        {
            States =
            [
                new("sit", null, new BirdEatStateMachine()), new("eat", new AnimationClip("eat", 0.1f)),
                new("lift", null, lifting, new AnimatorPlaySound { soundEvent = "song" }, new BirdLiftStateMachine()),
                new("fly") { Machine = new SubMachine("air", flying) },
            ],
            Transitions =
            [
                Transition.On("eat"), Transition.On("lift", fade: 0.3f), Transition.After("eat", "sit"), Transition.After("lift", "fly"),
            ],
        };
        var bird = _game.Add(new SceneObject("Bird", at: new Vector3(0, 2, 0)) { animator, song });
        AudioManager.Instance!.SoundController.RegisterSound(song);
        _game.Until(() => song.isPlaying);
        // The song is heard before StateEnteredEvent is raised: lift fades in over 0.3 s, and told
        // is still empty at this point.
        Assert.Empty(told);
        // A zero time scale is the pause here. The song must stop within two frames and play again
        // once the scale is back at 1.
        Time.Scale = 0;
        _game.Step(2);
        Assert.False(song.isPlaying);
        Time.Scale = 1;
        _game.Play(0.5f);
        Assert.True(song.isPlaying);
        _game.Play(6);
        Assert.Equal(["entered", "left", "flies"], told);
        Assert.Equal((false, new Vector3(30, 2, 0)), (song.isPlaying, bird.WorldPosition));
    }

    [Fact]
    public void The_quest_log_waits_for_its_turn_and_hands_the_lobby_back()
    {
        var day = new DayController { questPopup = nameof(Meta.ExperienceMainPopup) };
        _game.Add(new SceneObject { day });
        // The coroutine runs on the controller in the background, so the test follows it by
        // watching which popup is on top. IsCalm at the end shows that the lobby is free again.
        day.Run(day.WaitForSyncAndShow());
        _game.Until(static () => Top is Meta.ExperienceMainPopup);
        _game.Play(1);
        Top!.ClosePopup();
        _game.Until(static () => Top is null && Resolver.Need<LobbyIdleScenario>().IsCalm);
    }

    [Theory]
    [InlineData(99, false)]
    [InlineData(100, true)]
    public void A_button_draws_the_eye_with_enough_coins_until_some_are_spent(int coins, bool notifies)
    {
        Purse.SetCurrency(Currency.Coins, coins);
        var (mark, tween) = (new SceneObject(), new ScaleTweener { Style = PlayStyle.PingPong });
        var play = new CoinsAnimPlay { _tweenObject = tween, notifyButton = mark, _minResourceAmount = 100 };
        _game.Add(new SceneObject { mark, tween, play });
        _game.Step(2);
        // Earning must not change the verdict: 99 becomes 149, which is above the minimum of 100,
        // and the button still stays quiet.
        Purse.AddCurrency(Currency.Coins, 50, save: false);
        _game.Step(2);
        Assert.Equal((notifies, notifies), (mark.Active, tween.Enabled));
        // From 150 coins one is spent and 149 remain, well above the minimum, yet the notice ends.
        // It is the spending that switches it off, not the threshold.
        Purse.SubtractCurrency(Currency.Coins, 1, save: false);
        _game.Step(2);
        Assert.Equal((false, false), (mark.Active, tween.Enabled));
    }

    [Fact]
    public void A_hidden_counter_comes_back_for_a_flight_and_catches_up_when_it_arrives()
    {
        var coins = FlyingRewardDestination.Seen(Currency.Coins)!;
        var item = coins.Object.Get<PanelItemAnimatableBehaviour>()!.item!;
        UIPanelItemsController.Current!.Hide(animatedHide: false);
        // The freeze has to come before the coins are added, so that the counter holds on to 0
        // while the purse already has 40.
        Resolver.Need<IUIFreezeResourceController>().FreezeAll();
        Purse.AddCurrency(Currency.Coins, 40, save: false);
        _game.Play(0.5f);
        Assert.True(item.IsHide);
        item.Run(ToDestinationTweenProvider.GetTween(Currency.Coins, FlightPresets.Hud).Run(unscaled: true, skipSetActive: false));
        _game.Play(0.6f);
        // During the flight the counter is visible but still frozen. Afterwards it is hidden again
        // and the freeze is gone, which FrozenCoins reports as null.
        Assert.Equal((false, 0), (item.IsHide, FrozenCoins));
        _game.Play(4);
        Assert.Equal((true, null), (item.IsHide, FrozenCoins));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_reward_is_granted_at_once_and_the_counters_wait_for_its_animation_however_that_ends(bool isCutShort)
    {
        var delivery = new Delivery();
        var owner = _game.Add(new SceneObject { delivery });
        // The delivery is both the host of the coroutine and the animation inside it, so
        // destroying its owner stops everything midway.
        delivery.Run(new RewardAnimation(Coins(70), delivery).Run());
        _game.Play(0.5f);
        Assert.Equal((70, 0), (Purse.GetCurrency(Currency.Coins), FrozenCoins));
        if (isCutShort) owner.Destroy();
        // Left alone, the one-second delivery is over after 0.5 + 1 s. When it is cut short, 0.1 s
        // is enough only if the destruction itself lifts the freeze.
        _game.Play(isCutShort ? 0.1f : 1);
        Assert.Equal((70, null), (Purse.GetCurrency(Currency.Coins), FrozenCoins));
    }

    [Fact]
    public void The_panel_before_a_level_shows_itself_with_its_title_and_answers_its_buttons()
    {
        var (title, told) = (new Label(), "");
        var panel = new BarrelContainer { lvlTitleLabel = title, playButton = new Button(), closeButton = new Button() };
        // The panel starts inactive, so IsOn can become true only through Setup.
        _game.Add(new SceneObject("Panel", active: false) { panel });
        panel.Setup("12", () => told += "play ", () => told += "close");
        panel.playButton.Clicked!();
        panel.closeButton.Clicked!();
        Assert.Equal((true, "Level 12", "play close"), (panel.IsOn, title.Text, told));
    }

    /// <summary>Puts the container into the scene, with a picture for each name.</summary>
    ImageObjectContainerStateView[] Dress(BaseObjectContainerViewUI container, string name, params string[] states)
    {
        var o = new SceneObject(name) { container };
        var looks = Array.ConvertAll(states, state =>
        {
            // The looks share one picture, so tests tell them apart by index or state name and not
            // by their image.
            var picture = new ImageAssetReference(Bundled.Picture(Bundled.Ui, SeaPortraits.Names.First()));
            var look = new ImageObjectContainerStateView { image = new Image(), view = picture };
            o.Add(new SceneObject(state, Box.Of(10, 10)) { look, look.image });
            return look;
        });
        // The looks are assigned before the object enters the scene, so the container has them
        // from its first frame.
        container.states = looks;
        _game.Add(o);
        return looks;
    }

    sealed class Delivery : AbstractAsyncAction
    {
        public override IEnumerator Do()
        {
            yield return Wait.Seconds(1);
        }
    }

    sealed class Song : AbstractSound
    {
        /// <summary>
        /// Play and Stop only flip this flag, so isPlaying tells which of the two was called last.
        /// </summary>
        bool _plays;

        public override bool isLoaded => true;

        public override bool isPlaying => _plays;

        public override bool mute { get; set; }

        public override float volume { get; set; }

        public override void Play() => _plays = true;

        public override void Stop() => _plays = false;
    }
}
