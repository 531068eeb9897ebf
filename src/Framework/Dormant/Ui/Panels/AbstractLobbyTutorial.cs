namespace Spindrift.Dormant;

/// <summary>A lesson in the lobby. It completes once for each showing, by its own doing or by the back key.</summary>
public abstract class AbstractLobbyTutorial : Component, IBackButtonReceiver
{
    sealed class Running : HashSet<AbstractLobbyTutorial>;

    public string tutorialName = "";

    Action<AbstractLobbyTutorial>? _callback;
    bool _isCompleteTutorialCalled;

    /// <summary>Any one of them.</summary>
    public static bool IsTutorialRunning => Game.Shared<Running>().Count > 0;

    public string TutorialName => tutorialName;

    public virtual bool CanBeShowed() => true;

    public abstract bool IsTutorialCompleted();

    /// <param name="callback">At its end, also when it is destroyed before. Without one, it destroys its object when it completes.</param>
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
