using System.Collections;
using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Sends an event from a routine, which goes on when all observers have been called.</summary>
public sealed class GameEventSender(IGameEventObserverble eventManager) : IEnumerator
{
    string _gameEventName = "";
    GameEventsArgs _args = new();
    bool _isStarted;

    public GameEventSender(IGameEventObserverble eventManager, string gameEventName, GameEventsArgs args) : this(eventManager) =>
        Send(gameEventName, args);

    object? IEnumerator.Current => null;

    /// <summary>Prepares an event. Yield the result: the event is sent with the first step.</summary>
    public GameEventSender Send(string gameEventName, GameEventsArgs args)
    {
        (_gameEventName, _args) = (gameEventName, args);
        Reset();
        return this;
    }

    public bool MoveNext()
    {
        if (!_isStarted)
        {
            _isStarted = true;
            eventManager.Notify(_gameEventName, _args);
        }
        return !_args.Sended;
    }

    /// <summary>Makes the next step send the event again.</summary>
    public void Reset()
    {
        _args.Reuse();
        _isStarted = false;
    }
}
