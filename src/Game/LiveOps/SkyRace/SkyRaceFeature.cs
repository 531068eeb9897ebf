/*
 * Connects the race to the game: Declare registers the icon's blueprint and the popups together
 * with their bundle, Install creates the event and its controller, Complete adds a flight preset,
 * and AddTo lets the lobby load the icon. The event opens its popups by the names it is given in
 * Install, so these must match the names registered in Declare. The icon link is shared by Declare
 * and AddTo for the same reason.
 */
namespace Spindrift.LiveOps;

/// <summary>Sets up the weekend sky race: its event, icon and popups.</summary>
sealed class SkyRaceFeature : Feature
{
    public const string BundleName = "sky_race.hd", Group = "skyRaceGroup";

    static PathAndBundleNamePair IconLink => Bundled.Link(BundleName, "SkyRaceIcon");

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => SkyRaceScenes.All;

    public override IEnumerable<RecordJoin> Joins => [SkyRaceJoin.Rule];

    public override void Declare(Scenes scenes)
    {
        Bundled.Add(IconLink, SkyRaceLobbyIcon.Blueprint);
        PopupsList.Add(SkyRaceStartPopup.PopupName, static () => new SkyRaceStartPopup(), BundleName);
        PopupsList.Add(SkyRaceMainPopup.PopupName, static () => new SkyRaceMainPopup(), BundleName);
        PopupsList.Add(SkyRaceRulesPopup.PopupName, static () => new SkyRaceRulesPopup(), BundleName);
        PopupsList.Add(SkyRaceLostPopup.PopupName, static () => new SkyRaceLostPopup(), BundleName);
        PopupsList.Add(SkyRaceLateRewardPopup.PopupName, static () => new SkyRaceLateRewardPopup(), BundleName);
    }

    public override void Install()
    {
        if (Resolver.Find<LiveOpsRoot>() is not { } events) return;
        var race = new SkyRaceEvent
        {
            requiredBundleNames = [BundleName], startEventPopupName = SkyRaceStartPopup.PopupName,
            mainPopupName = SkyRaceMainPopup.PopupName, loseEventPopupName = SkyRaceLostPopup.PopupName,
        };
        var controller = new WeekendSkyRaceController { skyRaceEvent = race };
        events.Add(SkyRaceEvent.EventName, race, group: Group).Add(controller);
        // Registered under the base type, since that is the type the icon and the gallery scenes
        // ask the resolver for.
        Services.Add<BaseSkyRaceController>(controller);
    }

    public override void Complete()
    {
        if (Resolver.Find<FlyingRewardParametersPresetsContainer>() is not { } flights) return;
        var flight = flights.GetPreset(FlightPresets.Default)!;
        // Adds a changed copy under its own name, so the default preset keeps its flight time for
        // other users.
        flights.presets.Add(flight with { presetName = SkyRaceUserViewAnimationController.flyObjPresetName, flyTime = 0.55f });
    }

    public override void AddTo(LobbyLayers lobby) =>
        lobby.Flow.Add(new SinglePlayerDependedObjectLoader { eventName = SkyRaceEvent.EventName, pathToBlueprint = IconLink });
}
