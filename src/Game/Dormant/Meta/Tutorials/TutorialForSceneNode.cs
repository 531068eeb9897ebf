namespace Spindrift.Dormant;

public sealed class TutorialParameters
{
    public SceneObject? tutorialObject;
    public Action? callback, missclickCallback;
    public string localization = "";
}

/// <summary>How a <see cref="TutorialForSceneNode"/> moves. This one only waits.</summary>
public class BaseTutorialForSceneNodeAnimation : Component
{
    public virtual IEnumerator Hide()
    {
        yield break;
    }

    /// <summary>Lasts for as long as the hint is active.</summary>
    public virtual IEnumerator Show(TutorialParameters parameters, SceneObject buttonTransform, Func<bool> isActive)
    {
        while (isActive()) yield return null;
    }

    public virtual void Deactivate() { }
}

/// <summary>A hint of one step at an object of the scene: the player hits it, misses it or goes back.</summary>
public sealed class TutorialForSceneNode : Component, IBackButtonReceiver
{
    enum State { NotShowing, Showing, Callback, MissClick, NoCallbacks }

    public required Button completeButton, missClickButton;
    public required OnOffObjects showObjects;
    public required BaseTutorialForSceneNodeAnimation ui;

    State currentState, callbackState, missClickState;

    public bool IsActive => currentState != State.NotShowing;

    public void Show(TutorialParameters parameters) => Run(ShowAsync(parameters));

    /// <summary>One hint at a time. A button without a callback does nothing, unless the other has none either.</summary>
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

    /// <summary>Whether the hint ends by that, or is ending already.</summary>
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
