namespace Spindrift.Analytics;

/// <summary>
/// Measures the frame rate. It also adds the loading time and the old scene's frame rate to the events of a scene change.
/// </summary>
public sealed class FpsTracker : Component, IGameEventProcessor
{
    /// <summary>Seconds of game time between measurements, and the fewest real seconds for a meaningful one.</summary>
    const float RecountEvery = 5, ShortestCount = 1;

    int _frameCountAvg, _framesSinceSceneStart;
    double _lastUpdateAvg, _nextRecount, _lastSceneLoadingStart, _timeSinceSceneStart;
    bool _wasSceneLoadingStart, _wasSceneLoadingFinish;

    /// <summary>Average frames per second; 0 before the first measurement.</summary>
    public int AverageFps { get; private set; }

    public IEnumerator ProcessEvent(string eventId, GameEventsArgs eventArgs)
    {
        if (eventId == SceneLoaderManager.LoadingStartedEvent)
        {
            if (_wasSceneLoadingFinish && _timeSinceSceneStart > 0) Set("averageSceneFps", _framesSinceSceneStart / _timeSinceSceneStart);
            (_wasSceneLoadingStart, _lastSceneLoadingStart) = (true, Time.Real);
        }
        else if (eventId == SceneLoaderManager.LoadedEvent)
        {
            if (_wasSceneLoadingStart) Set("time", Time.Real - _lastSceneLoadingStart);
            (_wasSceneLoadingFinish, _framesSinceSceneStart, _timeSinceSceneStart) = (true, 0, 0);
        }
        yield break;

        void Set(string key, double value) => eventArgs.SetArg(key, value.ToString("f7", StringTools.culture));
    }

    protected override void Wake() => (_lastUpdateAvg, _nextRecount) = (Time.Real, Time.Now + RecountEvery);

    protected override void Enable() => Run(DrawnFrames.Each(Count));

    void Count(float frame)
    {
        _frameCountAvg++;
        _framesSinceSceneStart++;
        _timeSinceSceneStart += frame;
        if (Time.Now < _nextRecount) return;
        _nextRecount = Time.Now + RecountEvery;
        var elapsed = Time.Real - _lastUpdateAvg;
        if (elapsed > ShortestCount) (AverageFps, _lastUpdateAvg, _frameCountAvg) = ((int)(_frameCountAvg / elapsed), Time.Real, 0);
    }
}
