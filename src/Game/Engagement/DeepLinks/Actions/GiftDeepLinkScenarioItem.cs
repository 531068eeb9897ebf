namespace Spindrift.Engagement;

/// <summary>A step of the lobby that shows a gift which arrived while the player was elsewhere.</summary>
public sealed class GiftDeepLinkScenarioItem : AbstractScenarioItem
{
    public DeepLinkManager? DeepLinksManager => field ??= D.I<DeepLinkManager>();

    public override bool IsRemovable => true;

    public override bool CheckCondition() => true;

    public override void Execute()
    {
        if (DeepLinksManager != null && D.I<DeepLinkGifts>() is { } gifts) gifts.ShowNext(FinishExecute);
        else FinishExecute();
    }
}
