using Spindrift.Reports;

namespace Spindrift.Modes;

/// <summary>
/// Builds an analytics event, with its parameters in the given order: <c>new ModeReport("infinite_day_result").With("day",
/// day).With("place", place).Send()</c>.
/// </summary>
public sealed class ModeReport(string name)
{
    readonly Dictionary<string, object> _parameters = [];

    public ModeReport With(string key, object? value)
    {
        _parameters[key] = value ?? "";
        return this;
    }

    /// <summary>Sends the event, if there is analytics.</summary>
    public void Send() => AnalyticSender.Instance?.SendEvent(name, _parameters);
}
