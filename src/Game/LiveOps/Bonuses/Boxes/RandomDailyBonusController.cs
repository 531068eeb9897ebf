namespace Spindrift.LiveOps;

/// <summary>The boxes. They come by themselves; only who closes them without taking gets a button.</summary>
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
        // What was left has been taken since: tomorrow's boxes come by themselves again.
        if (UserData is { IsAvailable: false }) isNeedButton = false;
        if (isNeedButton) UpdateButtonState();
        else if (IsBonusAvailable) AddOpenScenario();
    }

    /// <summary>Before those that can wait until tomorrow.</summary>
    public void AddOpenScenario() => Manager.QueuePopup(TypeName, isHighPriority: true, closed: AfterClose);

    /// <summary>Opens it as the queue does, without waiting for it.</summary>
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
