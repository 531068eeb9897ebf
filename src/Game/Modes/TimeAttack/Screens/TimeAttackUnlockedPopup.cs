/*
 * Announces that Time Attack is unlocked, through the shared popup with its own text keys.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackUnlockedPopup()
    : DailyUnlockedPopup(Resolver.Need<TimeAttackManager>(), DailyLook.TimeAttack, "ta_unlock_title", "ta_unlock_text")
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(TimeAttackUnlockedPopup));
}
