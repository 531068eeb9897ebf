/*
 * Registers a level's three saved numbers under the keys that LevelModel uses in its
 * modifications, and exposes their current values read-only.
 */
namespace Spindrift.Framework;

/// <summary>The player's best result in a level.</summary>
public sealed class LevelModelUserData : GEUserData
{
    public const string STATUS_NAME = "s", BREAKE_RINGS = "r", PROGRESS_PERCENT = "p";

    readonly GEUDFieldNumeric _status, _rings, _percent;

    public LevelModelUserData(GEModel model) : base(model)
    {
        _status = AddNumber(STATUS_NAME, SyncStrategy.LastChange, max: 1);
        _rings = AddNumber(BREAKE_RINGS, SyncStrategy.Max);
        _percent = AddNumber(PROGRESS_PERCENT, SyncStrategy.Max, max: 100);
    }

    /// <summary>
    /// The status is 0 or 1. LevelModel writes the 1 together with 100 percent.
    /// </summary>
    public bool IsCompleted => _status.Value > 0;

    public int BreakedRings => _rings.AsInt;

    public int ProgressPercent => _percent.AsInt;
}
