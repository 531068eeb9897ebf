namespace Spindrift.Engagement;

/// <summary>In a build for testers: asks for the group before any service exists.</summary>
public sealed class ChooseFocusGroupStage : RoutineStage
{
    protected override IEnumerator Steps()
    {
        if (!CustomBuildSettings.Instance.isForceFocusGroup) yield break;
        var shown = ChooseFocusGroupSceneView.Build(out var view);
        Object.Add(shown);
        view.Init();
        while (!view.IsChosen) yield return null;
        shown.Destroy();
    }
}
