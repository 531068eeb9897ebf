namespace Spindrift.PublisherSdk;

/// <summary>Refreshes one line of the panel while it is visible.</summary>
sealed class DebugElement(Action refresh, Func<bool>? isUpdateNeeded, bool everyFrame) : Component
{
    /// <summary>Real seconds between two refreshes.</summary>
    public const float DebugObjectUpdateInterval = 0.5f;

    double _due;

    public void Refresh() => refresh();

    protected override void Enable() => RefreshIfNeeded();

    protected override void Update()
    {
        if (everyFrame || Time.Real >= _due) RefreshIfNeeded();
    }

    void RefreshIfNeeded()
    {
        _due = Time.Real + DebugObjectUpdateInterval;
        if (isUpdateNeeded?.Invoke() == true) refresh();
    }
}
