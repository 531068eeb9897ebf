namespace Spindrift.Dormant;

public sealed class TutorialParameters
{
    public SceneObject? tutorialObject;
    public Action? callback, missclickCallback;
    public string localization = "";
}

/// <summary>Animation of a <see cref="TutorialForSceneNode"/>. This base class only waits.</summary>
public class BaseTutorialForSceneNodeAnimation : Component
{
    public virtual IEnumerator Hide()
    {
        yield break;
    }

    /// <summary>Runs for as long as the hint is active.</summary>
    public virtual IEnumerator Show(TutorialParameters parameters, SceneObject buttonTransform, Func<bool> isActive)
    {
        while (isActive()) yield return null;
    }

    public virtual void Deactivate() { }
}

/// <summary>A hint with one step at an object of the scene. It ends when the player presses that, presses elsewhere or goes back.</summary>
public sealed class TutorialForSceneNode : Component, IBackButtonReceiver
{
    enum State { NotShowing, Showing, Callback, MissClick, NoCallbacks }

    public required Button completeButton, missClickButton;
    public required OnOffObjects showObjects;
    public required BaseTutorialForSceneNodeAnimation ui;

    State currentState, callbackState, missClickState;

    public bool IsActive => currentState != State.NotShowing;

    public void Show(TutorialParameters parameters) => Run(ShowAsync(parameters));

    /// <summary>
    /// Shows a hint, unless one is active. A press without a callback is ignored, or ends the hint if there are no callbacks at all.
    /// </summary>
    public IEnumerator ShowAsync(TutorialParameters parameters)
    {
        if (IsActive) yield break;
        var (hit, missed) = (parameters.callback, parameters.missclickCallback);
        var without = (hit ?? missed) is null ? State.NoCallbacks : State.Showing;
        (callbackState, missClickState) = (hit is null ? without : State.Callback, missed is null ? without : State.MissClick);
        currentState = State.Showing;
        BackKey.Add(this);
        showObjects.On();
        yield return ui.Show(parameters, completeButton.Object, () => currentState == State.Showing);
        Events.Tell(currentState switch { State.Callback => hit, State.MissClick => missed, _ => null });
        yield return ui.Hide();
        End();
    }

    /// <summary>Tries to end the hint. Returns whether it is ending.</summary>
    public bool CancelCurrent(bool callCallback)
    {
        if (currentState != State.Showing) return IsActive;
        currentState = callCallback ? callbackState : missClickState;
        return currentState != State.Showing;
    }

    public void TryToSetCallbackState() => CancelCurrent(callCallback: true);

    public void TryToSetMissClickState() => CancelCurrent(callCallback: false);

    public bool BackButtonReceive()
    {
        TryToSetCallbackState();
        return IsActive;
    }

    public void Deactivate()
    {
        showObjects.Off();
        ui.Deactivate();
    }

    protected override void Wake()
    {
        ComponentProvider.RegisterComponent(typeof(TutorialForSceneNode), this);
        completeButton.Clicked += TryToSetCallbackState;
        missClickButton.Clicked += TryToSetMissClickState;
        Deactivate();
    }

    protected override void Disable() => End();

    void End()
    {
        Deactivate();
        BackKey.Remove(this);
        currentState = State.NotShowing;
    }
}
