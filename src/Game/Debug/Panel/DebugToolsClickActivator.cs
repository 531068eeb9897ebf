namespace Spindrift.DebugTools;

/// <summary>Opens the panel after so many clicks within so many seconds, also while the game stands still.</summary>
public sealed class DebugToolsClickActivator : DebugToolsActivator
{
    public required Button selfButton;
    public int amountOfClicks = 1;
    public float timeToClicks = 3;

    readonly List<double> _timeStamps = [];

    protected override void Init() => selfButton.Clicked += Clicked;

    protected override void Destroyed() => selfButton.Clicked -= Clicked;

    void Clicked()
    {
        _timeStamps.Add(Time.UnscaledNow);
        _timeStamps.RemoveAll(time => Time.UnscaledNow - time > timeToClicks);
        if (_timeStamps.Count < amountOfClicks) return;
        _timeStamps.Clear();
        ActivateTools();
    }
}
