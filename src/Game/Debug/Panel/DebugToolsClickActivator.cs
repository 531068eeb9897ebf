namespace Spindrift.DebugTools;

/// <summary>Opens the panel after a number of clicks within a number of seconds, even while the game is paused.</summary>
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
