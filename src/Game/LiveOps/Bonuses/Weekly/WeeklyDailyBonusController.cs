using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>
/// The weekly bonus with its progress bar. It has no button: the popup opens by itself, and closing it claims the reward.
/// </summary>
public sealed class WeeklyDailyBonusController : BonusController
{
    /// <summary>Reminder for when the next reward is available.</summary>
    public IPushNotification? rewardGoNotification;

    WeeklyBonusModel? model;

    public override string TypeName => WeeklyBonusModel.Kind;

    /// <summary>Returns the model; the first one is kept until the game ends.</summary>
    public override BonusModel GetModel(GameParametersCollection parameters)
    {
        if (model != null) return model;
        model = new WeeklyBonusModel(parameters);
        model.userData.BonusReceived += UpdateNotifications;
        return model;
    }

    public override void OnSceneReadyToShow()
    {
        if (IsBonusAvailable) AddOpenScenario();
    }

    public void AddOpenScenario() => Manager.QueuePopup(TypeName, isHighPriority: true);

    protected override void OnDateTimeChanged() => OnSceneReadyToShow();

    void UpdateNotifications(BonusUserData userData)
    {
        if (rewardGoNotification != null)
            Resolver.Find<SimpleNotificationManager>()?.Remind(rewardGoNotification, userData.IsAvailable ? null : userData.NextDateTime);
    }
}
