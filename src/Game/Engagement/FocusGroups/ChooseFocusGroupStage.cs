namespace Spindrift.Engagement;

/// <summary>Asks for the test group before any service is created. Only in builds for testers.</summary>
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
