namespace Spindrift.Engagement;

/// <summary>Reminders for the time in which the game is closed. They are planned in the lobby.</summary>
sealed class NotificationsFeature : Feature
{
    public override void Install() => Services.Add(new LocalNotificationController());

    public override void AddTo(LobbyLayers lobby) =>
        lobby.Flow.Add(new SimpleNotificationManager(Resolver.Need<LocalNotificationController>(), Resolver.Need<GameSettings>()));
}
