namespace Spindrift.Engagement;

/// <summary>What a start does when it finds that a reminder has arrived.</summary>
public abstract class NotificationExpiredAction : Component
{
    public int id;

    /// <summary>In place of the id, for a reminder whose id the registry hands out.</summary>
    public string? notificationName;

    /// <param name="done">Sends the reminder again.</param>
    public abstract void DoAction(Action done);
}

/// <summary>Opens a popup with an award once the lobby has been calm for a moment.</summary>
public sealed class NotificationExpiredAwardAction : NotificationExpiredAction
{
    const int CalmFrames = 10;

    public string newAwardPopupName = NewAwardPopup.PopupName;
    public int awardCount = 500;

    public override void DoAction(Action done) => Run(Show(done));

    IEnumerator Show(Action done)
    {
        for (var calm = 0; calm < CalmFrames; calm = S.DI<LobbyIdleScenario>() is { IsCalm: true } ? calm + 1 : 0) yield return null;
        Resolver.Need<IPopupManager>().OpenPopup(newAwardPopupName, popup =>
        {
            popup.ObjectiveInit(NotificationsCollection.Digits(awardCount));
            done();
        });
    }
}
