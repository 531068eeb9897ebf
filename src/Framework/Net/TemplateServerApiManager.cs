/*
 * Builds one session and hands it to the clients that need a login, while the file client gets
 * only the host address. All are then registered through the base class, the session first.
 */
namespace Spindrift.Framework;

/// <summary>Creates the game's session and the clients that use it. Features register their own.</summary>
public sealed class TemplateServerApiManager : BaseServerApiManager
{
    public const float PingSeconds = 60;

    public TemplateServerApiManager(string hostUrl) : base(hostUrl)
    {
        // Created ahead of the array because the other constructors take this same instance, so
        // they share one login state.
        var session = new CommonAuthorizationServerApi(DeviceIDHelper.Get(), PingSeconds, hostUrl, installReferrer: null);
        IServerApi[] clients =
        [
            session,
            new ModificationsSyncServerApi(session, hostUrl),
            new UserInteractionServerApi(session, hostUrl),
            new ServerSidePrefsServerApi(session, hostUrl),
            new NotificationServerApi(session, hostUrl),
            new ChooseFocusGroupServerApi(session, hostUrl),
            new CommonFriendsServerApi(session, hostUrl),
            new CommonKarmaConstantsServerApi(session, hostUrl),
            new CommonPlayerProgressProviderServerApi(session, hostUrl),
            new CommonSocialRequestModelProviderServerApi(session, hostUrl),
            new CommonUserDataSyncServerApi(session, hostUrl),
            new CommonUpdateFileApi(hostUrl),
        ];
        // Runs after every constructor has finished; if one throws, this loop registers none of
        // them.
        foreach (var client in clients) RegistrateServerApi(client);
    }
}
