using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Base of components that send an event when something happens to their object.</summary>
public abstract class AbstractGameEventSender : Component
{
    /// <summary>A fixed argument of an event.</summary>
    public sealed class EventArgs
    {
        public string key = "", value = "";
    }

    public string eventId = "";
    public EventArgs[] args = [];

    /// <summary>Add arguments at the moment of sending. They may replace the fixed ones.</summary>
    public GameEventArgsFiller?[] providers = [];

    public GameEventsArgs GetArgs()
    {
        var filled = new GameEventsArgs(this);
        foreach (var arg in args) filled.SetArg(arg.key, arg.value);
        foreach (var provider in providers) provider.Live()?.FillParameters(filled);
        return filled;
    }

    public void SendEvent() => SendEvent(GetArgs());

    /// <summary>Sends the event to all observers but this component. Does nothing without an event bus.</summary>
    public void SendEvent(GameEventsArgs gameEventArgs) =>
        D.I<IGameEventObserverble>()?.Notify(eventId, gameEventArgs, doNotNotifyMyself: true);
}

/// <summary>Adds arguments that are only known at the moment of sending.</summary>
public abstract class GameEventArgsFiller : Component
{
    public abstract void FillParameters(GameEventsArgs gameEventArgs);
}
