namespace Spindrift.Tools;

/// <summary>
/// Remembers which controls came up after which, so that the robot finds its way back to what it has hardly tried, also through
/// doors that it knows well.
/// </summary>
sealed class Curiosity
{
    /// <summary>The share of its appeal that a control passes on to the one that leads to it.</summary>
    const double PassedOn = 0.5;

    /// <summary>
    /// The share of a control's presses that still counts at the next launch, because something else may lie behind it by then.
    /// </summary>
    const double Remembered = 0.8;

    /// <summary>The additional appeal of a control that begins a run: most of the game lies behind those.</summary>
    const double Thrill = 12;

    const int Depth = 4;

    sealed class Known
    {
        public readonly HashSet<Known> LeadsTo = [];
        public double Presses, Appeal = 1;
        public bool BeginsRun;

        /// <summary>Presses in the current mood. They make a control less appealing.</summary>
        public int Lately;
    }

    readonly Dictionary<string, Known> _controls = [];
    HashSet<Known> _seen = [];
    Known? _pressed;

    public void See(List<Target> targets)
    {
        var seen = targets.Select(Of).ToHashSet();
        _pressed?.LeadsTo.UnionWith(seen.Where(control => !_seen.Contains(control)));
        _seen = seen;
    }

    /// <param name="target">The pressed control; null for anything else that the robot does.</param>
    public void Press(Target? target)
    {
        if ((_pressed = target is null ? null : Of(target)) is null) return;
        _pressed.Presses++;
        _pressed.Lately++;
        _pressed.LeadsTo.Clear();
    }

    public void SeeRunBegin() => _pressed?.BeginsRun = true;

    public double Appeal(Target target) => Weigh(Of(target));

    /// <summary>Call it with each new mood.</summary>
    public void Reconsider()
    {
        foreach (var control in _controls.Values) (control.Lately, control.Appeal) = (0, 0);
        for (var i = 0; i < Depth; i++)
            foreach (var control in _controls.Values) Weigh(control);
    }

    /// <summary>Call it with each new launch.</summary>
    public void Forget()
    {
        foreach (var control in _controls.Values) control.Presses *= Remembered;
        (_pressed, _seen) = (null, []);
    }

    static double Weigh(Known control)
    {
        var behind = 0.0;
        foreach (var next in control.LeadsTo) behind = Math.Max(behind, next.Appeal);
        var own = (control.BeginsRun ? Thrill : 1) * Math.Pow(1 + control.Presses, -2);
        return control.Appeal = Math.Max(own, PassedOn * behind / (1 + control.Lately));
    }

    Known Of(Target target) => _controls.TryGetValue(target.Path, out var known) ? known : _controls[target.Path] = new Known();
}
