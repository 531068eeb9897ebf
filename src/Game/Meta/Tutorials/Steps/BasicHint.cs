/*
 * Each LateUpdate does one of three things: looks for the moment to show the hint, keeps the
 * callout at the button, or finishes once the hint is no longer due. A null _button means that
 * nothing has been shown yet. While the hint is visible, ShowsBasicHint makes the manager's
 * IsActive true.
 */
namespace Spindrift.Meta;

/// <summary>Points at the damage upgrade during a run, as soon as the player can afford it and until the first upgrade is bought.</summary>
sealed class BasicHint(TutorialManager manager) : Component
{
    const int FirstPrice = 65;

    readonly IGlobalVariables _variables = Resolver.Need<IGlobalVariables>();
    readonly IGlobalStatesController _states = Resolver.Need<IGlobalStatesController>();
    readonly Callout _callout = new();
    SceneObject? _button;

    /// <summary>
    /// With 70 cash and both levels at 0 the hint is due; it ends if cash falls below 65 or either
    /// upgrade gets a level.
    /// </summary>
    bool IsDue =>
        _variables.GetCurrency(Currency.Cash) >= FirstPrice && _variables.GetUpgradeParameter(RunUpgrades.Damage.upgradekey) == 0
        && _variables.GetUpgradeParameter(RunUpgrades.Income.upgradekey) == 0;

    protected override void Enable() => _states.OnBehaviourMenuElementsCalledAction += OnMenuEvent;

    protected override void Disable()
    {
        _states.OnBehaviourMenuElementsCalledAction -= OnMenuEvent;
        manager.ShowsBasicHint = false;
    }

    protected override void LateUpdate()
    {
        if (_button is null)
        {
            // Before the run is active, the cash may still be that of the previous run.
            if (LevelManager.Instance is { IsActive: true } && IsDue) Show();
        }
        else if (IsDue) _callout.PlaceAt(_button);
        else Finish();
    }

    void Show()
    {
        // Without the controls _button stays null, so the next LateUpdate tries again.
        if (Find.First<ControlButtonController>() is not { } controls) return;
        (_button, manager.ShowsBasicHint) = (controls.m_buttonUpgradePower.m_button.Object, true);
        Object.Add(_callout.Object);
        _callout.Arrow.Show();
        _callout.Bubble.Say("tutorial_basic");
        _callout.PlaceAt(_button);
        _callout.Group.Alpha = 0;
        _callout.Group.Fade(visible: true);
        _callout.Bubble.Object.PopIn();
    }

    void OnMenuEvent(string eventName)
    {
        // A hint that was never shown is not finished here, so its one-time flag stays unset for a
        // later run.
        if (eventName == BehaviourEvents.GoToMenu && _button != null) Finish();
    }

    void Finish()
    {
        manager.FinishBasicHint();
        // Stops LateUpdate from finishing again during the fade.
        Enabled = false;
        _callout.Arrow.Hide();
        _callout.Group.Fade(visible: false).Then(() => Object.Destroy());
    }
}
