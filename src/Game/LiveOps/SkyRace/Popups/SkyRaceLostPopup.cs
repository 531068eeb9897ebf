/*
 * Reuses the start popup's button and click handling for a lost race, replacing the layout and the
 * button's text.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Reports a lost race, and invites to the next one while the weekend lasts.</summary>
public sealed class SkyRaceLostPopup : SkyRaceStartPopup
{
    public new const string PopupName = "SkyRaceLost";

    /// <summary>
    /// While the race is active the button offers another one; otherwise it just acknowledges.
    /// </summary>
    protected override string ButtonKey => race.IsActive ? "race_again" : "ok";

    /// <summary>
    /// Progress below zero is displayed as 0.
    /// </summary>
    protected override SceneObject Layout() => OfferArt.Window("race_over", onCloseButton,
        SkyRaceArt.Poster(isAhead: false, SkyRaceArt.PosterWords().Key("race_lost")),
        EventArt.Line(new Icon(Icons.Race), "race_reached", Math.Max(0, race.skyRaceEvent.LastLevelsProgress), race.MaxLvlsProgress),
        EventArt.Line(new Icon(Icons.Clock), race.IsActive ? "race_next_now" : "race_next_later"),
        StartButton());
}
