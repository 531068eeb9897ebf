using Spindrift.Reports;

namespace Spindrift.Modes;

/// <summary>
/// An analytics event in the making, its parameters in the order given:
/// <c>new ModeReport("infinite_day_result").With("day", day).With("place", place).Send()</c>.
/// </summary>
public sealed class ModeReport(string name)
{
    readonly Dictionary<string, object> _parameters = [];

    public ModeReport With(string key, object? value)
    {
        _parameters[key] = value ?? "";
        return this;
    }

    /// <summary>Without analytics it is dropped.</summary>
    public void Send() => AnalyticSender.Instance?.SendEvent(name, _parameters);
}
