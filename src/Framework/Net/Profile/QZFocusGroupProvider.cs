namespace Spindrift.Framework;

/// <summary>Provides the player's focus group to the gameplay code, which does not know the profile.</summary>
sealed class QZFocusGroupProvider : IQZFocusGroupProvider
{
    readonly IFocusGroupProvider _groups;

    public QZFocusGroupProvider(IFocusGroupProvider groups) =>
        (_groups = groups).FocusGroupUpdated += _ => Events.Tell(FocusGroupChanged, this);

    public event Action<IQZFocusGroupProvider>? FocusGroupChanged;

    public bool IsLoaded => _groups.Initialized;

    public string FocusGroup => _groups.FocusGroupId;
}
