/*
 * Runs the winner's ceremony as a chain of steps, each of which sets up the next. InitUserView
 * binds it to the player's row, whose request for the reward starts it. ShowChests builds the
 * podium, OfferChest brings the player's chest forward, a click opens it, and ShowReward hands
 * over to the reward popup. That popup calls Take to grant the reward, and its closing event ends
 * the ceremony.
 */
using Spindrift.Leaderboards;
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>
/// The winner's ceremony, shown over the board: three chests appear, and the player's moves forward, opens and gives its reward.
/// </summary>
public sealed class SkyRaceFinishRewardsProvider : Component
{
    const float delayBeforeChestsShow = 0.9f, delayBeforeFakePopup = 0.55f, ChestSize = 250;

    /// <summary>Horizontal position of each place's chest, arranged like a podium.</summary>
    static readonly float[] s_chestX = [0, -310, 310];

    /// <summary>A text that names the place, once the player has one.</summary>
    public required TextOfKey description;

    /// <summary>The screen below. It is hidden before the reward flies, so that the lobby's counters are visible.</summary>
    public required SceneObject covered;

    readonly SkyRaceFakeRewardPopup fakeRewardPopup = new();
    readonly PushButton mainReceiveRewardButton = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    readonly Button[] chestsButtons = [new(), new(), new()];
    readonly CanvasGroup _ceremony = new();

    BaseSkyRaceController controller = null!;
    SkyRaceBaseUserViewController? userViewController;
    SceneObject aboveChestsPlaceText = null!;
    /// <summary>
    /// Counted from 0 and fixed by InitUserView. It picks the chest, its open picture and the
    /// reward, so it must be a valid index into chestsButtons.
    /// </summary>
    int _place;

    public event Action? RewardActionStartedEvent, RewardActionFinishedEvent;

    Button Chest => chestsButtons[_place];

    /// <summary>Sets the row of a winning player, whose balloon may still be rising.</summary>
    public void InitUserView(BaseSkyRaceController controller, SkyRaceBaseUserViewController row)
    {
        // The row calls this on each update of a winning player. Only the first call counts, or
        // the request would be handled more than once.
        if (userViewController != null) return;
        (this.controller, userViewController, _place) = (controller, row, row.CurPlace);
        row.RequireRewardActionEvent += OnRequireRewardAction;
        description.Key = SkyRaceArt.PlaceKey(_place);
    }

    void OnRequireRewardAction()
    {
        controller.MarkPrize();
        // Several buttons can request the reward, so the first request ends the subscription and
        // the ceremony starts once.
        userViewController!.RequireRewardActionEvent -= OnRequireRewardAction;
        Events.Tell(RewardActionStartedEvent);
        ShowChests();
        Object.Later(delayBeforeChestsShow, OfferChest).Unscaled();
    }

    void ShowChests()
    {
        // Colours are looked up by a place from 1, but _place counts from 0.
        var color = Places.ColorOf(_place + 1);
        var stage = new SceneObject("Stage", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            new RaysFace { Color = color.Fade(0.3f), IsLight = true, Count = 14, Speed = 10 }.At(540, 935, 0, 0),
            new GlowFace { Color = color.Fade(0.35f), Blur = 200 }.At(340, 735, 400, 400),
            Paper.Sinking().At(540, 700, 0, 0),
            (aboveChestsPlaceText = Fonts.Display(210, color).Lifted().Says($"# {_place + 1}").At(140, 400, 800, 240)),
            mainReceiveRewardButton.At(290, 1290, 500, 160).Named("Open").Key("race_open"),
        };
        // Stays hidden until OfferChest, when a click has something to do.
        mainReceiveRewardButton.Object.ActiveSelf = false;
        for (var place = 0; place < chestsButtons.Length; place++)
        {
            var chest = SkyRaceArt.Chest(place).In(Box.On(0.5f, 0.5f, ChestSize, ChestSize, s_chestX[place], 25));
            stage.Add(chest.With(chestsButtons[place]));
            // The chests appear from third to first, after 0.12, 0.24 and 0.36 seconds, so the
            // winner's comes last.
            chest.ScaleTo(1, Motion.PopTime).From(0).Ease(Ease.BackOut).After(0.12f * (3 - place)).Unscaled();
        }

        Object.Add(_ceremony.In(Box.Fill(), new DimFace { Color = Palette.Abyss0.Fade(0.94f) }.In(Box.Fill()), stage));
        _ceremony.Alpha = 0;
        _ceremony.Fade(visible: true);
        aboveChestsPlaceText.PopIn();
        EventArt.Play(SoundNumber.LevelUp);
    }

    void OfferChest()
    {
        foreach (var other in chestsButtons)
            if (other != Chest) other.Object.ScaleTo(0, Motion.FadeTime).Ease(Ease.SineIn).Unscaled();
        Chest.Object.Box.SlideTo(new(0, 25), 0.4f).Ease(Ease.CubicOut).Unscaled();
        Chest.Object.ScaleTo(1.5f, 0.4f).Ease(Ease.BackOut).Unscaled();
        // Swings back and forth until OnReceiveRewardClick cancels it.
        Chest.Object.TurnTo(3, 0.5f).From(-3).Ease(Ease.SineInOut).PingPong().Unscaled();

        Chest.Clicked = mainReceiveRewardButton.Clicked = OnReceiveRewardClick;
        mainReceiveRewardButton.Object.ActiveSelf = true;
        mainReceiveRewardButton.Object.PopIn();
    }

    void OnReceiveRewardClick()
    {
        // Removes both handlers at once, so a second click during the delay cannot open the chest
        // again.
        Chest.Clicked = mainReceiveRewardButton.Clicked = null;
        aboveChestsPlaceText.ActiveSelf = mainReceiveRewardButton.Object.ActiveSelf = false;
        // The slide or the swing may still be running, so they are stopped and the chest is put
        // upright at its final place.
        Chest.Object.CancelTweens();
        (Chest.Object.Angle, Chest.Object.Box!.Place, Chest.Object.Get<Icon>()!.Name) = (0, new(0, 25), SkyRaceArt.OpenChests[_place]);
        Chest.Object.ScaleTo(1.8f, Motion.PopTime).From(1.2f).Ease(Ease.BackOut).Unscaled();
        EventArt.Play(SoundNumber.Chest);
        Object.Later(delayBeforeFakePopup, ShowReward).Unscaled();
    }

    void ShowReward()
    {
        _ceremony.Object.ActiveSelf = false;
        Object.Add(fakeRewardPopup.In(Box.Fill()));
        fakeRewardPopup.CloseButtonClickEvent += OnFakePopupCloseClick;
        fakeRewardPopup.SetupFakePopup(controller.RewardsController.GetRewardByPlaceIndx(_place), _place, Take);

        bool Take()
        {
            // Runs before the reward is granted, and so before the popup delivers it to the
            // counters.
            covered.ActiveSelf = false;
            return controller.TakeReward();
        }
    }

    void OnFakePopupCloseClick()
    {
        fakeRewardPopup.CloseButtonClickEvent -= OnFakePopupCloseClick;
        // Listeners hear of the end first, so the main popup can close before the controller
        // finishes the action.
        Events.Tell(RewardActionFinishedEvent);
        controller.OnRewardActionFinished();
    }
}
