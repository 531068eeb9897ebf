/*
 * Opens popups through coroutines, one at a time. OpenPopup aborts a request, runs Reopen for a
 * popup already on the stack, or runs Open, which waits its turn in _waiting, creates the popup in
 * Make and stacks it in Present. _opening marks the request in progress: SetPopup and Fail clear
 * it, and Open, Make and Present take any other change of it as a cancellation. Input locks are
 * held under the request itself, and the finally blocks release them.
 */
using System.Globalization;

namespace Spindrift.Framework;

public sealed partial class PopupManager
{
    readonly Dictionary<string, AbstractPopupFactory> _factories = [];
    readonly List<IAsyncAction> _awaitables = [];
    readonly List<PopupRequest> _waiting = [];
    PopupRequest? _opening;

    /// <summary>Sets a special factory for one name.</summary>
    public void RegisterPopup(string popupName, AbstractPopupFactory factory) => _factories[popupName] = factory;

    /// <summary>Delays the creation of the next popup until this action has ended.</summary>
    public void AddOpenAwaitable(IAsyncAction awaitable)
    {
        if (!_awaitables.Contains(awaitable)) _awaitables.Add(awaitable);
    }

    public void OpenPopup(
        string popupBlueprintName, Action<Popup>? PopupOpenedCallback = null, Action<Popup?>? PopupClosedCallback = null,
        Action<string>? PopupOpeningAbortCallback = null, string? context = null, bool hidePreviousPopup = true)
    {
        var request = new PopupRequest(popupBlueprintName, PopupOpenedCallback, PopupClosedCallback, PopupOpeningAbortCallback)
        {
            Context = context, HidesPrevious = hidePreviousPopup,
        };
        // Reopen does not queue and would overwrite _opening, so a name already stacked is refused
        // during another opening. With A being created, a request for a stacked B is aborted; once
        // A is on the stack, the same request brings B to the front.
        if (!IsOn || (_opening != null && IsPopupOpened(request.Name))) request.Abort(request.Name);
        else Run(Named(request.Name) is { } stacked ? Reopen(request, stacked) : Open(request));
    }

    /// <summary>Opens a shop popup if the store is available; otherwise the request is aborted with the reason.</summary>
    public PurchasingAvailability TryOpenShopPopup(
        string popupBlueprintName, Action<Popup>? popupOpenedCallback, Action<Popup?>? popupClosedCallback = null,
        Action<string>? popupOpeningAbortCallback = null, string? context = null, bool showInfoPopupOnFailure = false)
    {
        var popupName = (Events.TryOpenShopPopup.Args.popupName, popupBlueprintName);
        Notify(Events.TryOpenShopPopup.name, popupName);
        var store = Resolver.Find<IPurchasingGate>();
        var availability = store?.IsPurchasingAvailable ?? new PurchasingAvailability("billingManager is null");
        if (availability)
        {
            OpenPopup(popupBlueprintName, popupOpenedCallback, popupClosedCallback, popupOpeningAbortCallback, context);
            return availability;
        }
        // This request only delivers the result: the reason goes to the abort callback, or null to
        // the closed callback if there is none.
        new PopupRequest(popupBlueprintName, null, popupClosedCallback, popupOpeningAbortCallback).Abort(availability.reason);
        Notify(Events.FailedToOpenShopPopup.name, popupName, (Events.FailedToOpenShopPopup.Args.reason, availability.reason));
        if (!showInfoPopupOnFailure) return availability;
        var text = Loc.Format("failed_to_get_data_from", store?.CurrentStoreName ?? "unknown");
        OpenPopup(messagePopupBlueprintName, message => message.ObjectiveInit(text));
        return availability;
    }

    IEnumerator Open(PopupRequest request)
    {
        _waiting.Add(request);
        OpenPopups.Current.Expect(request);
        try
        {
            while (_opening != null || _waiting[0] != request || AwaitsFirstFrame(ActivePopup)) yield return null;
            _waiting.Remove(_opening = request);
            Popup? popup = null;
            var witness = new Witness();
            yield return witness.Follow(Make(request, made => popup = made));
            if (witness.Fault is { } fault) Log.Exception(fault, this);
            if (Life.Alive(popup)) Present(request, popup);
            // SetPopup clears _opening for a stacked popup, so only a request left without a live
            // popup fails here.
            if (_opening == request) Fail(request);
            // The next request may already proceed. The loop below only keeps this one's input
            // lock until its popup has appeared or is inactive.
            OpenPopups.Current.StopExpecting(request);
            while (popup.Live() is { IsAppearing: true, Object.Active: true }) yield return null;
        }
        finally
        {
            OpenPopups.Current.StopExpecting(request);
            Release(request);
        }
    }

    /// <summary>Whether a popup has yet to show its first frame. If it is covered before that, it would never be notified.</summary>
    static bool AwaitsFirstFrame(Popup? popup) => popup is { CurrentPopupState: Popup.PopupState.Created, Object.Active: true };

    IEnumerator Make(PopupRequest request, Action<Popup> made)
    {
        var below = request.HidesPrevious ? ActivePopup : null;
        below?.pause();
        Hold(request, isInvisible: true);
        Engine.Events.Tell(OpenPopupStarted, request.Name);
        // Copied and cleared before the first wait, so that an action added meanwhile delays the
        // next popup instead.
        var awaitables = _awaitables.ToArray();
        _awaitables.Clear();
        foreach (var awaitable in awaitables)
        {
            Release(request);       // unlocks input first, since the action may need a tap
            yield return awaitable.Do();
        }
        if (PopupParent is null) yield return null;     // the scene is still waking
        // A request cancelled during the waits ends without a popup, and Open then neither
        // presents nor fails it.
        if (_opening != request) yield break;
        var factory = _factories.GetValueOrDefault(request.Name).Live() ?? _popupFactory;
        var parameters = factory.GetPopupShowParameters(request.Name);
        request.WantsDark = parameters.blackout;
        UpdateBlackout();
        Hold(request, isInvisible: !parameters.locker);
        // The delay lets the paused popup hide, and is 0 if none was paused. Open judges success
        // only by whether made received a live popup.
        yield return factory.CreatePopup(request.Name, PopupParent, made, static _ => { }, below is null ? 0 : popupReplaceDelay);
    }

    void Present(PopupRequest request, Popup popup)
    {
        Engine.Events.Tell(OpeningPopup, popup);
        // Both the event above and waking the popup can run code that cancels the request, hence a
        // check before activation and another after it.
        if (_opening == request) popup.Object.ActiveSelf = true;
        if (_opening != request)            // a listener has cleared the stack
        {
            popup.Object.Destroy();
            return;
        }
        popup.hidePopupEventHandler += OnPopupHidden;
        popup.DestroyedEvent += OnPopupDestroyed;
        SetPopup(request, popup);
        Hand(request, popup);
    }

    IEnumerator Reopen(PopupRequest request, Stacked stacked)
    {
        // The other popup is the topmost one besides this. With A, B, C on the stack, reopening A
        // pauses C and gives B, C, A.
        var (popup, other) = (stacked.Popup, _stack.FindLast(each => each != stacked)?.Popup);
        _opening = request;
        try
        {
            Hold(request, isInvisible: true);
            other?.pause();
            yield return Wait.RealSeconds(other is null ? 0 : popupReplaceDelay);
            // The popup may have left the stack during the wait; the request then fails instead of
            // showing it.
            if (!_stack.Remove(stacked))
            {
                Fail(request);
                yield break;
            }
            popup.BringToFront();
            SetPopup(request, popup);
            if (popup.CurrentPopupState == Popup.PopupState.Paused) popup.resume();
            Hand(request, popup);
        }
        finally
        {
            Release(request);
        }
    }

    void SetPopup(PopupRequest request, Popup popup)
    {
        _opening = null;
        _stack.Add(new Stacked(request.Name, popup, TimeUtils.GetUnixTimeStamp()));
        OpenPopups.Current.Add(popup);
        popup.hidePopupEventHandler += request.Close;
        // Sent after the popup is stacked, because ActivePopupOpenTime reads the top entry.
        Notify(
            Events.OpenPopup.name, (Events.OpenPopup.Args.popupType, popup.GetType().Name), (Events.OpenPopup.Args.popupName, request.Name),
            (Events.OpenPopup.Args.openID, ActivePopupOpenTime.ToString(CultureInfo.InvariantCulture)),
            (Events.OpenPopup.Args.context, request.Context));
        Engine.Events.Tell(setPopupEventHandler, popup);
        UpdateBlackout();
        RaiseLocks();
    }

    /// <summary>
    /// Lets the caller fill the popup. If that fails the popup is closed, since it could show nonsense and refuse to close.
    /// </summary>
    static void Hand(PopupRequest request, Popup popup)
    {
        // A listener may have closed the popup already, and then the opened callback is skipped.
        // Destroying it raises the hide event, through which request.Close still gives the caller
        // a result.
        if (popup.CurrentPopupState != Popup.PopupState.Closed && !request.Open(popup)) popup.Object.Destroy();
    }

    void Fail(PopupRequest request)
    {
        // Cleared before any callback runs, so that an abort callback can request the same name
        // again without being refused as already opening.
        _opening = null;
        Release(request);
        Uncover();
        Engine.Events.Tell(OpenPopupFailed, request.Name);
        request.Abort(request.Name);
    }
}
