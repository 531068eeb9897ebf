using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>The weeks with their bar. They have no button: the popup comes by itself, and closing it claims.</summary>
public sealed class WeeklyDailyBonusController : BonusController
{
    /// <summary>Comes when the next day waits.</summary>
    public IPushNotification? rewardGoNotification;

    WeeklyBonusModel? model;

    public override string TypeName => WeeklyBonusModel.Kind;

    /// <summary>The first one stays until the game ends.</summary>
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
