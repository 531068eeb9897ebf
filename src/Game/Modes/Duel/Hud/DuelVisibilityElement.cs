/*
 * Hides its element when a duel is constructed and ignores requests to show it until the duel is
 * resolved. The end only lifts that block: the element returns with the next request to show it.
 */
namespace Spindrift.Modes;

/// <summary>Hides a part of the HUD while a duel runs.</summary>
public sealed class DuelVisibilityElement() : UIDisplayElement(BehaviourElements.Level)
{
    bool _isActive;

    protected override IEnumerator ShowElementCoroutineProtected(CanvasGroup canvasGroup, float time)
    {
        if (!_isActive) yield return base.ShowElementCoroutineProtected(canvasGroup, time);
    }

    protected override void Wake()
    {
        base.Wake();
        // Subscribed from Wake until Destroyed, so the end of the duel is heard even while the
        // component is disabled.
        DuelLevelManager.OnConstructed += Begin;
        DuelLevelManager.OnResolved += End;
    }

    protected override void Destroyed()
    {
        DuelLevelManager.OnConstructed -= Begin;
        DuelLevelManager.OnResolved -= End;
    }

    void Begin()
    {
        _isActive = true;
        HideElement();
    }

    void End(DuelResult result) => _isActive = false;
}
