namespace Spindrift.Framework;

/// <param name="Model">The rings; null if nothing was found.</param>
/// <param name="SourceLevelNumber">The level that the content was made for.</param>
public sealed record LevelContentResult(LevelRingsModel? Model, bool WasGenerated, int SourceLevelNumber);

/// <summary>Chooses the rings that this player gets in a level of the campaign.</summary>
public interface IInGameVariantProvider
{
    InGameDescription? Description(IInGameModel model);

    CoroutineTask<LevelContentResult> GetContent(LevelModel model);

    /// <summary>The level's rings if they are made by hand and on this device; null if they are generated.</summary>
    LevelRingsModel? GetHandMade(LevelModel model);
}
