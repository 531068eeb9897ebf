/*
 * Invites the player with a poster, two rules and a single button, whose click accepts the race
 * and opens its progress. A derived popup can replace the layout and the button's text and still
 * keep the click handling.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Invites to a race. The rivals start when the player accepts.</summary>
public class SkyRaceStartPopup : SinglePlayerEventStartPopup
{
    public const string PopupName = "SkyRaceStart";

    protected readonly BaseSkyRaceController race = Resolver.Need<BaseSkyRaceController>();

    readonly PushButton startButton = new() { IsDisplay = true, TextSize = 80, Breathes = true };

    protected virtual string ButtonKey => race.IsEventAccepted ? "race_continue" : "race_join";

    protected override SceneObject Layout() => OfferArt.Window("race_title", onCloseButton,
        SkyRaceArt.Poster(isAhead: true, SkyRaceArt.PosterWords().Key("race_goal", race.MaxLvlsProgress),
            TimerPill(Box.At(26, 22, 264, 58))),
        EventArt.Line(new Icon(Icons.Race), "race_rule_win"),
        EventArt.Line(new Icon(Icons.ChestEpic), "race_rule_chests"),
        StartButton());

    protected SceneObject StartButton()
    {
        startButton.Clicked = OnPlayButtonClick;
        return startButton.In(Box.Of(560, 150)).Named("Go").Key(ButtonKey);
    }

    protected override bool OnPlayButtonClicked()
    {
        // The popup closes in either case; false tells the caller that the event was no longer
        // active and no race was joined.
        onCloseButton();
        if (singleEvent is not { IsReallyActivated: true }) return false;
        // Access is granted first, so that the progress opens on an accepted race.
        race.GrantEventAccess();
        singleEvent.ShowProgressExternal();
        return true;
    }
}
