using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Base of components that send an event when something happens to their object.</summary>
public abstract class AbstractGameEventSender : Component
{
    /// <summary>An argument that is always the same.</summary>
    public sealed class EventArgs
    {
        public string key = "", value = "";
    }

    public string eventId = "";
    public EventArgs[] args = [];

    /// <summary>They come after the fixed arguments and may replace them.</summary>
    public GameEventArgsFiller?[] providers = [];

    public GameEventsArgs GetArgs()
    {
        var filled = new GameEventsArgs(this);
        foreach (var arg in args) filled.SetArg(arg.key, arg.value);
        foreach (var provider in providers) provider.Live()?.FillParameters(filled);
        return filled;
    }

    public void SendEvent() => SendEvent(GetArgs());

    /// <summary>The component itself does not hear of it. Without a bus nobody does.</summary>
    public void SendEvent(GameEventsArgs gameEventArgs) =>
        D.I<IGameEventObserverble>()?.Notify(eventId, gameEventArgs, doNotNotifyMyself: true);
}

/// <summary>Adds what only the moment of sending knows.</summary>
public abstract class GameEventArgsFiller : Component
{
    public abstract void FillParameters(GameEventsArgs gameEventArgs);
}
