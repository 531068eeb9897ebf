namespace Spindrift.PublisherSdk;

/// <summary>Keeps one line of the panel up to date, for as long as that is seen.</summary>
sealed class DebugElement(Action refresh, Func<bool>? isUpdateNeeded, bool everyFrame) : Component
{
    /// <summary>Real seconds.</summary>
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
