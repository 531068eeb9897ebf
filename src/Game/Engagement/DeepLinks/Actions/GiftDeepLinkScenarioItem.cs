namespace Spindrift.Engagement;

/// <summary>Once in each lobby: shows a gift that has come while the player was elsewhere.</summary>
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

/// <summary>A place in a scene for links to offers, which nothing acts on.</summary>
public sealed class OfferDeepLinkScenarioItem : Component;

/// <summary>The same for links that lead into a run.</summary>
public sealed class PlayNowDeepLinkScenarioItem : Component;
