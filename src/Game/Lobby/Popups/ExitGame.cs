namespace Spindrift.Lobby;

/// <summary>Handles the player's wish to leave the scene.</summary>
public interface ILeaveSceneAction : ISceneComponent
{
    void Do(bool force);
}

/// <summary>
/// Asks whether to leave the game when nothing else in the lobby uses the back key. Does nothing while the lobby is busy.
/// </summary>
public class ExitGame : Component, IBackButtonReceiver, ILeaveSceneAction
{
    public string exitPopupName = ExitPopup.PopupName;

    public virtual bool BackButtonReceive()
    {
        var isBusy = Resolver.Find<ILobbyCycleController>() is { IsSomethingHappening: true }
            || Resolver.Find<SceneLoaderManager>() is { sceneLoading: true };
        if (!isBusy) ExitGameAction(force: false);
        return true;
    }

    public virtual void Do(bool force) => ExitGameAction(force);

    public virtual void ExitGameAction(bool force) =>
        Resolver.Find<IPopupManager>()?.OpenPopup(exitPopupName, popup => popup.ObjectiveInit(force));

    protected override void Enable()
    {
        BackKey.Add(this);
        SceneComponentProvider.RegisterComponent(typeof(ILeaveSceneAction), this);
    }

    protected override void Disable() => BackKey.Remove(this);
}
