using Spindrift.Lobby;

namespace Spindrift.Engagement;

/// <summary>Provides reminders while the player is away, and a reward for coming back.</summary>
sealed class NotificationsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("reminder-award", static () => LobbyContext.Build().With(GalleryStage.Does(ShowAward, after: 0.1f))),
        ("reminder-test", NotificationTest.Build),
    ];

    public override void Declare(Scenes scenes)
    {
        Resources.Register(NotificationsCollection.ResourcePath, NotificationsCollection.Shipped);
        PopupsList.Add<NewAwardPopup>();
    }

    public override void Preload() => Services.Add(new ApplicationNotifierService());

    public override void Install()
    {
        var controller = Services.Add(new LocalNotificationController());
        var manager = Services.Add(new SimpleNotificationManager(controller, Resolver.Need<GameSettings>())
        {
            ExpiredActions =
            [
                new NotificationExpiredAwardAction { notificationName = "return_3d" },
                new NotificationExpiredAwardAction { notificationName = "return_14d", awardCount = 1500 },
            ],
        });

        // The game does not show or use lives yet, but they still fill up during a new player's first hours.
        Services.Add(new LifeNotificationController { playerSeesLives = false });
        Services.Add(new ReturnNotificationController());
        Services.Add(new ServerNotificationUpdater(manager));
    }

    static void ShowAward() =>
        Resolver.Need<IPopupManager>().OpenPopup(NewAwardPopup.PopupName, static popup => popup.ObjectiveInit("500"));
}
