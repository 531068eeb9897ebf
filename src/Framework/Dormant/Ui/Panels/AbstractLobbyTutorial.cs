namespace Spindrift.Dormant;

/// <summary>Base of the lobby's tutorials. Each showing completes once, by itself or with the back key.</summary>
public abstract class AbstractLobbyTutorial : Component, IBackButtonReceiver
{
    sealed class Running : HashSet<AbstractLobbyTutorial>;

    public string tutorialName = "";

    Action<AbstractLobbyTutorial>? _callback;
    bool _isCompleteTutorialCalled;

    public static bool IsTutorialRunning => Game.Shared<Running>().Count > 0;

    public string TutorialName => tutorialName;

    public virtual bool CanBeShowed() => true;

    public abstract bool IsTutorialCompleted();

    /// <param name="callback">Called at the end, also if the tutorial is destroyed earlier. Without a callback, the tutorial destroys its
    /// object.</param>
    public void ShowTutorial(Action<AbstractLobbyTutorial>? callback)
    {
        _callback += callback;
        _isCompleteTutorialCalled = false;
        Game.Shared<Running>().Add(this);
        StartTutorial();
        if (!_isCompleteTutorialCalled) BackKey.Add(this);
    }

    public virtual void CompleteTutorial()
    {
        if (_isCompleteTutorialCalled) return;
        _isCompleteTutorialCalled = true;
        MarkTutorialAsCompleted(true);
        if (_callback is null) Object.Destroy();
        End();
    }

    public virtual bool BackButtonReceive()
    {
        if (!IsTutorialRunning) return false;
        CompleteTutorial();
        return true;
    }

    protected abstract void StartTutorial();

    protected abstract void MarkTutorialAsCompleted(bool completed);

    protected override void Destroyed() => End();

    void End()
    {
        Game.Shared<Running>().Remove(this);
        BackKey.Remove(this);
        (var callback, _callback) = (_callback, null);
        if (!Game.Current.IsQuitting) Events.Tell(callback, this);
    }
}
