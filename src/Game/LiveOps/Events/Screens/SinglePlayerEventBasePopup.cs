namespace Spindrift.LiveOps;

/// <summary>Base of popups that are opened with their event as the first argument.</summary>
public abstract class SinglePlayerEventBasePopup : PlinthUIPopup, IValueObservable<BaseSinglePlayerEvent?>
{
    /// <summary>Objects whose components receive the event too.</summary>
    public List<SceneObject> itemsForInject = [];

    /// <summary>The arguments of this popup, passed on to those that it opens.</summary>
    protected object?[] cachedParams = [];

    public event Action<BaseSinglePlayerEvent?>? OnEventChanged;

    event Action<BaseSinglePlayerEvent?>? IValueObservable<BaseSinglePlayerEvent?>.OnValueChanged
    {
        add => OnEventChanged += value;
        remove => OnEventChanged -= value;
    }

    BaseSinglePlayerEvent? IValueObservable<BaseSinglePlayerEvent?>.Value => singleEvent;

    protected BaseSinglePlayerEvent? singleEvent { get; private set; }

    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is not [var first, ..]) return;
        (cachedParams, singleEvent) = (objects, first as BaseSinglePlayerEvent);
        if (singleEvent != null)
            foreach (var item in itemsForInject) item.InjectEvent(singleEvent);
        Events.Tell(OnEventChanged, singleEvent);
    }
}
