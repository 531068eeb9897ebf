using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>Pays a reward that was not taken before the race ended.</summary>
public sealed class SkyRaceLateRewardPopup : RewardPopup
{
    public const string PopupName = "SkyRaceReward";

    /// <summary>Expects the place, from 0, as the third argument.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is [_, _, int place]) Stage.Description.Key = SkyRaceArt.PlaceKey(place);
        base.ObjectiveInit(objects);
    }
}
