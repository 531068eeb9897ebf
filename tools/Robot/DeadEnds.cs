namespace Spindrift.Tools;

/// <summary>
/// Tells when nothing leads on any more, though the player keeps trying. That is so when for minutes on end the screen shows only
/// what it has shown before (also when windows still open and close), or offers the same controls (also when a clock still
/// ticks), or the game's time stands still.
/// </summary>
sealed class DeadEnds
{
    /// <summary>Seconds of play after which each of the signs counts as a dead end.</summary>
    const double WithoutNews = 300, WithoutOtherControls = 600, WithoutTime = 600;

    readonly HashSet<int> _screens = [];
    double _news, _otherControls, _timeMoved, _gameTime;
    int _controls;
    bool _hasControls;

    /// <summary>The number of seconds for which there has been any sign of a dead end.</summary>
    public double Doubt => Now - Math.Min(_news, Math.Min(_otherControls, _timeMoved));

    /// <summary>The reason for a dead end; null when there is none.</summary>
    public string? Verdict =>
        Now - _news > WithoutNews
            ? _hasControls ? "no press leads to anything new" : "there is nothing to press, and nothing changes"
        : Now - _otherControls > WithoutOtherControls
            ? _hasControls ? "no press changes what can be pressed" : "there is nothing to press"
        : Now - _timeMoved > WithoutTime ? "time stands still"
        : null;

    static double Now => Time.UnscaledNow;

    public void Look(List<Target> targets)
    {
        var hash = new HashCode();
        hash.Add(Game.Current.Scenes.Active);
        foreach (var target in targets) hash.Add(target.Path);
        var controls = hash.ToHashCode();
        foreach (var text in Eyes.Texts()) hash.Add(text);

        if (_screens.Add(hash.ToHashCode())) _news = Now;
        if (controls != _controls) _otherControls = Now;
        if (Time.Now != _gameTime) _timeMoved = Now;
        (_controls, _hasControls, _gameTime) = (controls, targets.Count > 0, Time.Now);
    }

    /// <summary>Restarts the observation, for a place from which nothing has to lead on.</summary>
    public void Excuse() => _news = _otherControls = _timeMoved = Now;
}
