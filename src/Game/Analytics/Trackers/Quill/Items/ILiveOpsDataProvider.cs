using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using static Spindrift.Analytics.QuillmetricsTrackerItem;
using Key = Spindrift.Analytics.QuillmetricsTrackerItemLiveOpsKey;

namespace Spindrift.Analytics;

/// <summary>Values of a report. Their names are sent exactly as written here.</summary>
public enum QuillmetricsTrackerItemLiveOpsKey
{
    lo_type = 0,
    number_lo = 1,
    stage = 2,
    time_to_end = 3,
    prize = 4,
    click = 5,
    end_type = 6,
    progress = 7,
    lo_id = 8,
}

/// <summary>Finds the tournament or event that a game event refers to, and reads its values.</summary>
public interface ILiveOpsDataProvider
{
    /// <summary>Returns a value of the report; null if it is unknown.</summary>
    object? GetValue(Key key, Dictionary<string, string> values, int optionalValue);

    /// <summary>Whole seconds left. The smallest integer tells the service that there is no end.</summary>
    static int SecondsLeft(ITimer? timer) => timer is null ? 0 : float.IsFinite(timer.TimeToStop) ? (int)timer.TimeToStop : int.MinValue;
}

public sealed class QuillmetricsTrackerItemLiveOpsSPEDataProvider : ILiveOpsDataProvider
{
    public object? GetValue(Key key, Dictionary<string, string> values, int optionalValue)
    {
        if (GetParamSafe(values, "eventName") is not { } name) return null;
        if (Resolver.Find<SinglePlayerEventManager>()?.GetEventByName(name).Live() is not { } running) return null;
        return key switch
        {
            Key.lo_type => running.Name,
            Key.number_lo => running.SequenceNumber,
            Key.stage => running.Stage,
            Key.time_to_end => ILiveOpsDataProvider.SecondsLeft(running.Timer),
            Key.prize => running.Prize,
            Key.click => GetParamSafe(values, "click"),
            Key.progress => running.AccumulatedProgress,
            _ => null,
        };
    }
}

public sealed class QuillmetricsTrackerItemLiveOpsTournamentDataProvider : ILiveOpsDataProvider
{
    public object? GetValue(Key key, Dictionary<string, string> values, int optionalValue)
    {
        if (GetParamSafe(values, "id") is not { } id) return null;
        if (Resolver.Find<ITournamentsManager>()?.GetTournamentByTournamentId(id).Live() is not { } tournament) return null;
        return key switch
        {
            Key.lo_type => tournament.Object.Name,
            Key.number_lo => tournament.SequenceNumber,
            Key.time_to_end => ILiveOpsDataProvider.SecondsLeft(tournament.Timer),
            Key.click => GetParamSafe(values, "click"),
            Key.end_type => "time",
            Key.lo_id => tournament.id,
            _ => null,
        };
    }
}
