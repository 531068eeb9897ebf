namespace Spindrift.Dormant;

/// <summary>Opens the quest log. In the lobby it is added to the queue as the next step.</summary>
public class DayController : Component, IGameEventObserver, ISceneComponent
{
    const string QuestEvent = CommonEventsAndConstants.EventTypes.QUEST_STATE_EVENT;

    public string questPopup = "QuestLog";

    IGameEventObserverble? _events;

    public void Init()
    {
        if (_events is null) (_events = Resolver.Need<IGameEventObserverble>()).Subscribe(this, QuestEvent);
    }

    public virtual void OnNext(string eventId, GameEventsArgs gameEventArgs) { }

    public void ShowQuestLog()
    {
        if (Resolver.Find<IPopupManager>() is not { } popups) return;
        if (S.DI<LobbyIdleScenario>() is not { } queue) popups.OpenPopup(questPopup);
        else queue.AddIdle(done => popups.OpenPopup(questPopup, PopupClosedCallback: _ => done()), isHighPriority: true);
    }

    /// <summary>Opens the quest log once synchronization with the server has ended. Input is locked until then.</summary>
    public IEnumerator WaitForSyncAndShow()
    {
        var locker = Resolver.Need<IUILocker>();
        locker.LockGui(isInvisibleLocker: true);
        try
        {
            while (Resolver.Find<AbstractGEManager>()?.getUserDataManager() is { IsServerSyncInProgress: true }) yield return null;
        }
        finally
        {
            locker.UnlockGui(isInvisibleLocker: true);
        }
        ShowQuestLog();
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(DayController), this);

    protected override void Destroyed() => _events?.Unsubscribe(this, QuestEvent);
}
