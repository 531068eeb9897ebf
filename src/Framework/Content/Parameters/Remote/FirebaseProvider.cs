namespace Spindrift.Framework;

/// <summary>The game's access to Firebase. Calls made before the publisher's SDK has initialised it wait, in order.</summary>
public sealed class FirebaseProvider
{
    /// <summary>The most calls that wait. Further ones are dropped, since without the SDK Firebase never becomes ready.</summary>
    public const int MostWaiting = 200;

    /// <summary>Receives the calls once Firebase is ready.</summary>
    public interface IReceiver
    {
        void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters);

        void SetUserProperty(string name, string value);
    }

    readonly Queue<Action<IReceiver>> _waiting = [];
    readonly HashSet<string> _topics = [];
    IReceiver? _receiver;

    public static FirebaseProvider Instance => Game.Shared<FirebaseProvider>();

    public bool IsInited => _receiver != null;

    public IReadOnlySet<string> Topics => _topics;

    /// <summary>Called by the code that connects the SDK, when its Firebase module is ready.</summary>
    public void OnDependenciesReady(IReceiver receiver)
    {
        while (_waiting.TryDequeue(out var told)) told(receiver);
        _receiver = receiver;
    }

    public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null)
    {
        var kept = IsInited ? parameters : parameters?.ToDictionary();
        Tell(receiver => receiver.LogEvent(name, kept));
    }

    public void SetUserProperty(string name, string value) => Tell(receiver => receiver.SetUserProperty(name, value));

    public void AddTopicWithoutSubscribe(string topic) => _topics.Add(topic);

    /// <summary>Always returns false: the game has no push messages.</summary>
    public bool Subscribe(string topic)
    {
        DebugConsole.Log("Firebase Subscribe start");
        return false;
    }

    void Tell(Action<IReceiver> told)
    {
        if (_receiver != null) told(_receiver);
        else if (_waiting.Count < MostWaiting) _waiting.Enqueue(told);
    }
}
