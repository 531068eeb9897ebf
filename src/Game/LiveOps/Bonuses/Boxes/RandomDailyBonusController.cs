namespace Spindrift.LiveOps;

/// <summary>The daily boxes. They open by themselves; a button appears only if the player closes them without choosing.</summary>
public sealed class RandomDailyBonusController : BonusController
{
    bool isNeedButton;

    public RandomDailyBonusController() => IsControllerAvailable = false;

    public override string TypeName => RandomDailyBonusModel.Kind;

    public override BonusModel GetModel(GameParametersCollection parameters)
    {
        var model = new RandomDailyBonusModel(parameters);
        IsControllerAvailable |= model.IsModelAvailable;
        return model;
    }

    public override void OnSceneReadyToShow()
    {
        // The bonus has been claimed since, so tomorrow's boxes open by themselves again.
        if (UserData is { IsAvailable: false }) isNeedButton = false;
        if (isNeedButton) UpdateButtonState();
        else if (IsBonusAvailable) AddOpenScenario();
    }

    /// <summary>Queues the boxes ahead of steps that can wait until tomorrow.</summary>
    public void AddOpenScenario() => Manager.QueuePopup(TypeName, isHighPriority: true, closed: AfterClose);

    /// <summary>Opens the boxes at once, without the queue.</summary>
    public void ScenarioAction(Action? callback) => Manager.OpenBonusPopup(TypeName, onCloseAction: popup =>
    {
        if (popup != null) AfterClose();
        callback?.Invoke();
    });

    protected override void UpdateButtonState()
    {
        if (isNeedButton && UserData is { IsAvailable: true }) base.UpdateButtonState();
    }

    protected override void OnDateTimeChanged()
    {
        if (PopupManager.Instance?.popupStack.Exists(static popup => popup is RandomDailyBonusPopup) == true) return;
        isNeedButton = false;
        OnSceneReadyToShow();
    }

    void AfterClose()
    {
        isNeedButton = UserData is { IsAvailable: true };
        UpdateButtonState();
    }
}

public sealed class RandomDailyBonusButton : BonusButton;
