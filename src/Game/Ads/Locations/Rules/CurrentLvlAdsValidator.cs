/*
 * Compares the player's level with the document's currentLvl, or with its own level if
 * useParameters is off, and checks again when the level changes. Level 5 meets a threshold of 5.
 */
namespace Spindrift.Ads;

/// <summary>Allows ads from a certain level on.</summary>
public sealed class CurrentLvlAdsValidator : BaseAdsValidator
{
    public int level = 1;

    public override AdValidationResult Validate() =>
        ValidIf(AdAudience.Levels.GetUserLevel() >= (useParameters ? parameters.currentLvl : level));

    protected override void Initialize() => AdAudience.Levels.LevelChangedEvent += Check;

    protected override void Release() => AdAudience.Levels.LevelChangedEvent -= Check;
}
