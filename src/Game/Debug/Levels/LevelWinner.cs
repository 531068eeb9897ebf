/*
 * Kills each living ring of the current level and brings the level's state up to date before the
 * next frame. Without a level it ends at once.
 */
namespace Spindrift.DebugTools;

/// <summary>Breaks the remaining rings, one a frame. The run then ends as won by itself.</summary>
public sealed class LevelWinner() : LevelTool("Break all rings")
{
    protected override SceneObject[] Layout() => [ActionButton()];

    protected override IEnumerator Act() => DestroyAllRings();

    static IEnumerator DestroyAllRings()
    {
        if (LevelManager.Instance is not { } level) yield break;
        foreach (var ring in level.GetAllRings())
        {
            // The game goes on between two rings, so one may be gone before its turn. Such a ring
            // is skipped without spending a frame.
            if (!Life.Alive(ring)) continue;
            ring.Kill();
            ring.StopAnimation();
            ring.Active(false);
            ParticlesController.Instance?.PlayDestroyerParticle(ring.Scale);
            // Recalculated after each ring and before the yield, so that the frame drawn next
            // already accounts for this ring.
            level.CalculateCurrentRing();
            level.UpdateDisplayRingHPs();
            level.UpdateLevelProgress();
            yield return null;
        }
    }
}
