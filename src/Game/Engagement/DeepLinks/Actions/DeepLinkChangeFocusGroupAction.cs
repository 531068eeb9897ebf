namespace Spindrift.Engagement;

/// <summary>Moves the player to the test group that a link names. It does not delay loading, and also handles later links.</summary>
public sealed class DeepLinkChangeFocusGroupAction : LoadingStage
{
    public string typeOfDeeplink = "changefg", parameterName = "newfg";

    /// <summary>The longest time in real seconds for which the input is locked.</summary>
    public float failbackTimeout = 10;

    DeepLinkManager? manager;

    public override void StartStage()
    {
        (manager = D.I<DeepLinkManager>())?.Follow(TryProcessLink);
        OnStageFinished();
    }

    void TryProcessLink(DeepLinkSettings link)
    {
        if (link.ValueFor(typeOfDeeplink, parameterName) is not { } named) return;
        if (int.TryParse(named, StringTools.culture, out var id) && Resolver.Find<FocusGroupController>() is { } groups)
            CoroutineRunner.ImmortalInstance?.Run(Migrate(groups, id.ToString(StringTools.culture), link));
        else manager!.MarkDeepLinkAsUsed(link);
    }

    IEnumerator Migrate(FocusGroupController groups, string fg, DeepLinkSettings link)
    {
        // The link that started the game is received again after every pause.
        if (!groups.IsLoaded || fg != Resolver.Need<IFocusGroupProvider>().FocusGroupId)
        {
            Log.Info($"DeeplinkChangeFocusGroupAction {link} Migrate {fg}");
            var until = Time.Real + failbackTimeout;
            Resolver.Find<IUILocker>()?.LockGui(isInvisibleLocker: false);
            Resolver.Find<IPopupManager>()?.ClosePopups();
            while (!groups.IsLoaded && Time.Real < until) yield return null;
            groups.SwitchFocusGroup(fg);
            while (groups.LoadingInProgress && Time.Real < until) yield return null;
            Resolver.Find<IUILocker>()?.UnlockGui(isInvisibleLocker: false);
        }
        manager!.MarkDeepLinkAsUsed(link);
    }
}
