using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Creates the model of one kind of bonus and shows it in each lobby. Lives as long as the manager.</summary>
public abstract class BonusController : Component
{
    /// <summary>Creates an object with a <see cref="BonusButton"/>; null if this kind has none.</summary>
    public Func<SceneObject>? bonusButton;

    BonusButton? buttonInstance;
    bool hideWhenNotAvailable, _isEnabled;

    public abstract string TypeName { get; }

    public bool IsControllerAvailable { get; set; } = true;

    /// <summary>Whether the player is in the lobby and may claim the bonus.</summary>
    public virtual bool IsBonusAvailable => Resolver.Find<LobbyIdleScenario>() != null && Manager.BonusesEnabled
        && UserData is { IsUnlocked: true, IsAvailable: true };

    protected static BonusManager Manager => Resolver.Need<BonusManager>();

    protected BonusUserData? UserData => Manager.GetBonusModel(TypeName)?.userData;

    public abstract BonusModel GetModel(GameParametersCollection parameters);

    /// <summary>Called whenever the parameters have changed.</summary>
    public virtual void SetBonusState(bool enabled, bool hideWhenNotAvailable)
    {
        (var wasEnabled, _isEnabled, this.hideWhenNotAvailable) = (_isEnabled, enabled, hideWhenNotAvailable);
        if (!enabled) buttonInstance.Live()?.InitBonusButton(TypeName, hideWhenNotAvailable: true);
        else if (wasEnabled) UpdateButtonState();
        else OnSceneReadyToShow();
    }

    /// <summary>Called when a lobby has started or bonuses were switched on.</summary>
    public virtual void OnSceneReadyToShow() => UpdateButtonState();

    protected virtual void OnDateTimeChanged() => UpdateButtonState();

    protected virtual void OnApplicationFocusEvent(bool hasFocus)
    {
        if (hasFocus) UpdateButtonState();
    }

    /// <summary>Adds the button if it is missing, and updates it.</summary>
    protected virtual void UpdateButtonState()
    {
        if (bonusButton is null || Resolver.Find<LobbyIconContainerManager>() is not { } icons) return;
        buttonInstance = icons.AddIcon(TypeName, bonusButton) as BonusButton;
        buttonInstance?.InitBonusButton(TypeName, hideWhenNotAvailable);
    }

    protected override void Wake()
    {
        DateTimeProvider.OnDateTimeChanged += LookAgain;
        Resolver.Need<AbstractGEManager>().getUserDataManager().NewsApplied += LookAgain;
    }

    protected override void Focused(bool focused)
    {
        if (_isEnabled) OnApplicationFocusEvent(focused);
    }

    protected override void Destroyed() => DateTimeProvider.OnDateTimeChanged -= LookAgain;

    void LookAgain()
    {
        if (_isEnabled) OnDateTimeChanged();
    }
}
