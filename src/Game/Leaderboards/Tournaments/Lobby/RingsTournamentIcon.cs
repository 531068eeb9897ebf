/*
 * Creates the lobby objects of a tournament and adapts the shared icon to this game. Blueprint
 * puts the queue's steps and the icon under one root, whose container passes the controller on to
 * them. Build makes the label, the end text and the offline sign that the base class later fills
 * and switches.
 */
using Spindrift.Lobby;

namespace Spindrift.Leaderboards;

/// <summary>This game's tournament icon. Before the standings it opens the qualification, and it is marked while something waits.</summary>
sealed class RingsTournamentIcon : TournamentLobbyIcon
{
    const float GainTime = 1.1f;

    /// <summary>All of a tournament's objects in the lobby: this icon and the steps for the queue.</summary>
    internal static SceneObject Blueprint()
    {
        AbstractTournamentIdleScenario[] steps =
        [
            new IntroductionTournamentIdleScenario(), new StartConversationTournamentIdleScenario(),
            new LeaderboardTournamentIdleScenario(),
            new LeagueUpdateTournamentIdleScenario(), new FinishConversationTournamentIdleScenario(),
        ];
        var icon = new RingsTournamentIcon();
        // The icon is in the injection list too, since nothing else here gives it the controller.
        // It comes last, so the steps have subscribed to state changes before it.
        var root = new SceneObject("Tournament") { new TournamentIdleScenarioContainer { scenarious = [.. steps, icon] } };
        foreach (var step in steps) root.Add(step);
        root.Add(icon.Build());
        return root;
    }

    protected override void OnButtonClickedInternal()
    {
        // At stage 0 the player has not signed up, and OpenLeaderboardPopup would open nothing.
        if (controller is { Stage: 0 }) controller.OpenQualifyPopup();
        else base.OnButtonClickedInternal();
    }

    protected override IEnumerator ProgressChanged(int scores)
    {
        var gain = animCounter!.Object;
        gain.PopIn();
        AudioManager.Instance?.SoundController.Play(SoundNames.BoosterReceived);
        yield return base.ProgressChanged(scores);
        yield return Wait.RealSeconds(GainTime);
        gain.ActiveSelf = false;
    }

    protected override void Disable()
    {
        // The base class stops the running coroutine, so the line that hides the label after the
        // animation may not be reached.
        animCounter?.Object.ActiveSelf = false;
        base.Disable();
    }

    SceneObject Build()
    {
        var button = this.Dressed(Icons.Crown, "tournament_caption", () => controller?.CheckReward() == true ? 1 : 0);
        animCounter = Fonts.Display(64, Palette.Mint).Lifted().Says();
        timerCompletedView = Fonts.Body(32, Palette.Saffron).Says().Shrinks(24).At(-30, 151, 180, 40).Key("tournament_ended");
        var offline = new Icon("wifiOff").At(-8, -8, 48, 48);
        internetStatusObjects = new OnOffObjects { offObjects = [offline] };
        foreach (var part in new[] { animCounter.At(-20, 16, 160, 80), timerCompletedView, offline })
        {
            // These parts start hidden; the base class shows each when the points, the phase or
            // the connection call for it.
            part.ActiveSelf = false;
            button.Add(part);
        }
        return button;
    }
}
