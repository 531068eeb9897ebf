namespace Spindrift.Framework;

/// <param name="Model">Null when nothing was found.</param>
/// <param name="SourceLevelNumber">The level that the content was made for.</param>
public sealed record LevelContentResult(LevelRingsModel? Model, bool WasGenerated, int SourceLevelNumber);

/// <summary>Chooses the rings that a level of the campaign has for this player.</summary>
public interface IInGameVariantProvider
{
    InGameDescription? Description(IInGameModel model);

    CoroutineTask<LevelContentResult> GetContent(LevelModel model);
}
