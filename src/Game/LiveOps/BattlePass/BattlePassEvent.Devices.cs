namespace Spindrift.LiveOps;

/// <summary>
/// The record of another device may arrive while the season runs. What either has reached, bought or taken counts for both: else
/// the later record would undo the other's stages, and its rewards could be taken again.
/// </summary>
public sealed partial class BattlePassEvent
{
    bool IsUnderWay => Timer.IsActive && !IsOnTimeoutAlreadyCalled;

    /// <summary>As it passes: a record that this device has yet to send is written over it within the same fetch.</summary>
    void JoinOtherDevice(PersistentPrefUserData changed, string previous)
    {
        if (!geManager.getUserDataManager().IsServerSyncInProgress || changed.Model.Name != ProgressUDKey || !IsUnderWay) return;
        if (StrictJson.ReadObject(changed.data) is not { } other || !other.ContainsKey(EndKey)) return;
        if (other[EndKey].AsDateTime != endDateTime) return;
        IsGoldStatus |= other[GoldenTicketKey].AsBool;
        ReceivedRewardBitmap |= other["completed"].AsUInt;
        GoldReceivedRewardBitmap |= other["goldcompleted"].AsUInt;
        CurrentStageIndex = Math.Clamp(other.GetInt("stage", 0), CurrentStageIndex, StagesTargets.Length);
    }

    void KeepWhatWasJoined()
    {
        if (!IsUnderWay) return;
        SaveEventProgress();
        LoadEventProgress();
        SomethingChangedInvoke();
    }
}
