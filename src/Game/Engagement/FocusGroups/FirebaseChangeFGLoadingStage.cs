namespace Spindrift.Engagement;

/// <summary>Moves the player into the group that the remote config names, unless one is forced.</summary>
public sealed class FirebaseChangeFGLoadingStage : RoutineStage
{
    public const string Key = "focusGroup", ChangedEvent = "focusGroupChangedViaFirebase";

    /// <summary>Real seconds for all of it. A config that comes later counts at the next start.</summary>
    public float maxTime = 3;

    protected override IEnumerator Steps()
    {
        if (FocusGroupController.Forced != null) yield break;
        var (remote, groups, until) = (Resolver.Need<IRemoteConfig>(), Resolver.Need<FocusGroupController>(), Time.Real + maxTime);
        while (!remote.Initialized.Value && Time.Real < until && !ServerFeature.HasWaitedEnough) yield return null;
        if (!int.TryParse(remote.GetValue(Key, ""), StringTools.culture, out var id)) yield break;
        while (!groups.IsLoaded && Time.Real < until) yield return null;
        var next = id.ToString(StringTools.culture);
        if (!groups.IsLoaded || next == Resolver.Need<IFocusGroupProvider>().FocusGroupId) yield break;
        CoroutineRunner.ImmortalInstance?.Run(Switch(groups, next));
        yield return FocusGroupsFeature.Moved(until);
    }

    /// <summary>It may outlast the loading screen, and it may be refused.</summary>
    static IEnumerator Switch(FocusGroupController groups, string next)
    {
        groups.FocusGroupChanged += Note;
        groups.SwitchFocusGroup(next);
        while (groups.LoadingInProgress) yield return null;
        groups.FocusGroupChanged -= Note;

        static void Note() => FirebaseProvider.Instance.LogEvent(ChangedEvent);
    }
}
