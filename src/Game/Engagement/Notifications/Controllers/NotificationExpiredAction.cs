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

/// <summary>Opens a popup with an award as a step of the lobby's queue.</summary>
public sealed class NotificationExpiredAwardAction : NotificationExpiredAction
{
    public string newAwardPopupName = NewAwardPopup.PopupName;
    public int awardCount = 500;

    public override void DoAction(Action done) => Run(Show(done));

    IEnumerator Show(Action done)
    {
        // What is queued goes with its lobby, so each is asked until one has had room.
        var hadTurn = false;
        for (LobbyIdleScenario? asked = null; !hadTurn;)
        {
            if (S.DI<LobbyIdleScenario>() is { } queue && queue != asked)
                (asked = queue).AddIdle(new AsyncScenarioItem(Open) { IsPopupScenario = true }, isHighPriority: true);
            yield return null;
        }

        void Open(Action closed)
        {
            hadTurn = true;
            Resolver.Need<IPopupManager>().OpenPopup(newAwardPopupName, Award, _ => closed());
        }

        void Award(Popup popup)
        {
            popup.ObjectiveInit(NotificationsCollection.Digits(awardCount));
            done();
        }
    }
}
