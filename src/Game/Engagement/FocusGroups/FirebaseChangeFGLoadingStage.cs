namespace Spindrift.Engagement;

/// <summary>Moves the player to the test group from the remote config, unless the build or a tester forces another one.</summary>
public sealed class FirebaseChangeFGLoadingStage : RoutineStage
{
    public const string Key = "focusGroup", ChangedEvent = "focusGroupChangedViaFirebase";

    /// <summary>The longest duration in real seconds. A config that arrives later is used at the next start.</summary>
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

    /// <summary>Moves the player and reports it if that succeeds. It may continue after the loading screen has closed.</summary>
    static IEnumerator Switch(FocusGroupController groups, string next)
    {
        groups.FocusGroupChanged += Note;
        groups.SwitchFocusGroup(next);
        while (groups.LoadingInProgress) yield return null;
        groups.FocusGroupChanged -= Note;

        static void Note() => FirebaseProvider.Instance.LogEvent(ChangedEvent);
    }
}
