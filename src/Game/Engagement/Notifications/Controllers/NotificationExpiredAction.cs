namespace Spindrift.Engagement;

/// <summary>An action that runs at the start of the game if a reminder has arrived.</summary>
public abstract class NotificationExpiredAction : Component
{
    public int id;

    /// <summary>The name of the reminder, for those whose id is assigned by the registry. It replaces the id.</summary>
    public string? notificationName;

    /// <param name="done">Must be called when the action is done. It sends the reminder again.</param>
    public abstract void DoAction(Action done);
}

/// <summary>Opens a popup with a reward as a step of the lobby's queue.</summary>
public sealed class NotificationExpiredAwardAction : NotificationExpiredAction
{
    public string newAwardPopupName = NewAwardPopup.PopupName;
    public int awardCount = 500;

    public override void DoAction(Action done) => Run(Show(done));

    IEnumerator Show(Action done)
    {
        // The queue is lost when its lobby closes, so each new lobby is asked until the popup could open.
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
