namespace Spindrift.Framework;

/// <summary>The game's own way to Firebase. What it is told before the publisher's SDK has made Firebase ready waits, in order.</summary>
public sealed class FirebaseProvider
{
    /// <summary>More is dropped: a build without the SDK never gets ready.</summary>
    public const int MostWaiting = 200;

    /// <summary>What takes the events in the end.</summary>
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

    /// <summary>For whoever connects the SDK, when its Firebase module has reported.</summary>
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

    /// <summary>Always false: the game takes no pushed messages.</summary>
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
