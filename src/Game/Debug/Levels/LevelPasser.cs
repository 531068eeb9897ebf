/*
 * Completes the last available level, waits a frame and asks for the last available one again,
 * until the typed count is used up. Then it returns to the lobby.
 */
namespace Spindrift.DebugTools;

/// <summary>Completes levels of the campaign, one a frame.</summary>
public sealed class LevelPasser() : LevelTool("Complete")
{
    public readonly InputField lvlInfoInputField = ToolParts.Field("1");

    protected override SceneObject[] Layout() => [Beside(lvlInfoInputField.Framed("How many"), ActionButton())];

    protected override IEnumerator Act() => SkipLevels();

    IEnumerator SkipLevels()
    {
        // 0 is accepted and leads straight to the lobby; a negative number or other text ends the
        // routine.
        if (Number(lvlInfoInputField) is not (>= 0 and var left)) yield break;
        var levels = Resolver.Need<AbstractGEManager>().getLevelManager() as SimpleLevelManager;
        for (; left > 0; left--)
        {
            // Having no further level ends the routine early, without the return to the lobby.
            if (levels?.GetLastAvailableLevel() is not IInGameModel level) yield break;
            level.Complete();
            yield return null;
        }
        ReturnToLobby();
    }
}
