/*
 * AddRuns advances the campaign once for each requested run and then returns to the lobby.
 * RefreshInfo writes the count and the unlock thresholds of the modes; it runs on loading, on each
 * enabling once the tool is ready, and after an addition.
 */
using Spindrift.Modes;

namespace Spindrift.DebugTools;

/// <summary>Adds runs to the player's count without playing them, and shows which modes that unlocks.</summary>
public sealed class RunsAdder() : LevelTool("Add")
{
    public readonly InputField runsInputField = ToolParts.Field("1");
    /// <summary>
    /// Made by Info and not by Data, since its text has colour tags that must be interpreted.
    /// </summary>
    public readonly Label infoText = Info();

    public void RefreshInfo()
    {
        var runs = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();
        infoText.Text = $"Забеги: {runs}" + Mode("Duel", GameModesList.Duel) + Mode("Infinite", GameModesList.Infinite)
            + Mode("Dungeon", GameModesList.Dungeon) + Mode("TimeAttack", GameModesList.TimeAttack);

        // A mode turns green at its threshold: if it needs 5 runs, 4 gives red and 5 gives green.
        string Mode(string name, IGameMode mode) =>
            $"  <color={(runs < mode.UnlockRuns ? "#FF6347" : "#7CFC00")}>{name} {mode.UnlockRuns}</color>";
    }

    protected override SceneObject[] Layout() => [Line(infoText), Beside(runsInputField.Framed("How many"), ActionButton())];

    protected override IEnumerator Act() => AddRuns();

    protected override IEnumerator LoadingCoroutine()
    {
        RefreshInfo();
        yield break;
    }

    protected override void Enable()
    {
        // The first enabling may come before the build is known to allow tools, and nothing is
        // read until then.
        if (IsReady) RefreshInfo();
    }

    IEnumerator AddRuns()
    {
        if (Number(runsInputField) is not (> 0 and var runs)) yield break;
        // All steps run within one frame; the lobby is shown in a later one.
        for (var i = 0; i < runs; i++) Resolver.Need<IScenesLoaderController>().SetNextLevel();
        yield return null;
        ReturnToLobby();
        RefreshInfo();
    }
}
