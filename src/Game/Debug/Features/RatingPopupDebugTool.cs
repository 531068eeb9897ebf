using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Asks for the stars now. The panel makes way, since the window opens below it.</summary>
public sealed class RatingPopupDebugTool : BaseDebugComponent
{
    protected override SceneObject[] Layout() => [Does("Показать", OnShow)];

    static void OnShow()
    {
        if (S.DI<RateUsPopupScenario>()?.DebugShow() == true) debugToolsManager?.Hide();
        else Log.Warning("[RatingPopupDebugTool] RateUsPopupScenario is not available or popup is already shown");
    }
}
