using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Opens the rating window now. The panel closes, since the window would open below it.</summary>
public sealed class RatingPopupDebugTool : BaseDebugComponent
{
    protected override SceneObject[] Layout() => [Does("Show", OnShow)];

    static void OnShow()
    {
        if (S.DI<RateUsPopupScenario>()?.DebugShow() == true) debugToolsManager?.Hide();
        else Log.Warning("[RatingPopupDebugTool] RateUsPopupScenario is not available or popup is already shown");
    }
}
