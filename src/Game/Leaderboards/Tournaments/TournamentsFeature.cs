/*
 * Registers the tournament's lobby icon and popups, and connects the controllers to the server
 * when there is one. Declare makes the blueprints known; Install adds the server API and the
 * manager; AddTo puts the icon's loader in the lobby only if Install got that far. Rings builds
 * the controller for both the real feature and the gallery.
 */
namespace Spindrift.Leaderboards;

/// <summary>Sets up the server's tournaments. An offline build has only the gallery's scenes.</summary>
sealed class TournamentsFeature : Feature
{
    public const string BundleName = "tournaments.hd";

    static PathAndBundleNamePair InLobby => Bundled.Link(BundleName, "TournamentInLobby");

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => TournamentScenes.All;

    public override void Declare(Scenes scenes)
    {
        Bundled.Add(InLobby, RingsTournamentIcon.Blueprint);
        PopupsList.Add<TournamentQualifyPopup>(BundleName);
        PopupsList.Add<TournamentStandingsPopup>(BundleName);
        PopupsList.Add<TournamentLeaguePopup>(BundleName);
    }

    public override void Install()
    {
        // Without server clients or an authorization API nothing is registered, and AddTo later
        // takes the missing manager as its sign to add no icon.
        if (D.I<BaseServerApiManager>() is not { } clients || BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session)
            return;
        clients.RegistrateServerApi(new TournamentsServerApi(session, clients.HostUrl));
        Services.Add<ITournamentsManager>(new TournamentsManager { tournamentControllers = [Rings("tournament")] });
    }

    public override void AddTo(LobbyLayers lobby)
    {
        if (Resolver.Find<ITournamentsManager>() is null) return;
        lobby.Flow.Add(
            new TournamentGOFromABLoader { eventId = RingsTournamentController.EventId, pathToBlueprint = InLobby, autoLoad = true });
    }

    internal static RingsTournamentController Rings(string prefix)
    {
        // The popups are given by type name, so they have to be among those added in Declare.
        // Standings and counting share one popup, which tells the two apart by the controller's
        // state.
        var controller = new RingsTournamentController
        {
            event_id = RingsTournamentController.EventId, tournament_prefix = prefix, nameOfTournament = "Rings",
            assetBundleNameList = [BundleName], qualifyPopup = nameof(TournamentQualifyPopup),
            leagueUpdatePopup = nameof(TournamentLeaguePopup),
            leaderBoardPopup = nameof(TournamentStandingsPopup), countingResultsPopup = nameof(TournamentStandingsPopup),
        };
        // The prefix separates the callers: "tournament" for the real one, "gallery" for the
        // scenes.
        Services.Home.Add(new SceneObject("RingsTournament", active: false) { controller });
        return controller;
    }
}
