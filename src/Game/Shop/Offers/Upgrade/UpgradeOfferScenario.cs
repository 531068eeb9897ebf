namespace Spindrift.Shop;

/// <summary>The step of the lobby's queue that shows the upgrade offer. It ends when the window has closed.</summary>
sealed class UpgradeOfferScenario(UpgradeOfferTracker tracker) : AbstractScenarioItem
{
    const float ShowDelaySeconds = 0.6f;

    public override bool IsRemovable => true;

    public override bool IsPopupScenario => true;

    public override bool CheckCondition() => tracker.ShouldShow;

    public override void Execute() => Run(Show());

    IEnumerator Show()
    {
        yield return Wait.RealSeconds(ShowDelaySeconds);
        // If the player has pressed Play meanwhile, the offer waits for their return.
        if (!Resolver.Need<SceneLoaderManager>().sceneLoading)
        {
            tracker.MarkShown();
            yield return S.DI<IWindowsManager>()?.ShowWindowAsync(UpgradeOfferPopup.Link);
        }
        FinishExecute();
    }
}
