using Spindrift.PlayerData;

namespace Spindrift.Meta;

/// <summary>
/// Tracks the player's progress in the tutorial across scenes. The lobby provides a <see cref="TutorialSystem"/> and the level a <see
/// cref="BasicHint"/> for showing it. A step that is interrupted before its threshold starts again.
/// </summary>
public sealed class TutorialManager : ILobbyTutorial
{
    public const string StepsKey = "_tutSteps", BasicKey = "_tutBasic";

    /// <summary>The number of tasks in the first step of the compact tutorial, which continues with the workshop instead of Play.</summary>
    const int CompactFirstStepTasks = 5;

    static readonly OneTimeFlag s_basicHint = new(BasicKey);

    readonly IPrefs playerPrefs = Resolver.Need<IPrefs>();
    readonly TutorialStep[] m_tutorialSteps;
    readonly BoolStatus _tutorialsCompleted;
    TutorialSystem? m_tutorialSystem;
    int _task;
    bool _isLeading;

    public TutorialManager(TutorialStep[] steps)
    {
        m_tutorialSteps = steps;
        TakeOver("BaseTutorial1", BasicKey);
        TakeOver("Tut", StepsKey);
        Step = StoredSteps;
        _tutorialsCompleted = new BoolStatus(Step >= steps.Length);
    }

    public bool IsActive => _isLeading || ShowsBasicHint;

    public IBoolStatus TutorialsCompleted => _tutorialsCompleted;

    public int Step { get; private set; }

    public bool IsBasicHintDue => !s_basicHint.IsSet;

    internal bool ShowsBasicHint { get; set; }

    int StoredSteps => playerPrefs.GetCount(StepsKey);

    public bool TryToShow()
    {
        if (_isLeading || m_tutorialSystem is null) return IsActive;
        Rewind();
        var runsNeeded = Step == 0 ? 1 : StartTutorial.WorkshopUnlockRuns;
        if (Step >= 0 && Step < m_tutorialSteps.Length && Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() >= runsNeeded)
            SetCurrentTask();
        return IsActive;
    }

    internal void FinishBasicHint()
    {
        ShowsBasicHint = false;
        s_basicHint.TrySet();
    }

    internal void Lend(TutorialSystem system)
    {
        m_tutorialSystem = system;
        Rewind();
    }

    internal void TakeBack(TutorialSystem system)
    {
        if (m_tutorialSystem != system) return;
        m_tutorialSystem = null;
        if (!Game.Current.IsQuitting) Rewind();
    }

    /// <summary>Reads the progress from the key of an older save, unless the current one is further.</summary>
    void TakeOver(string oldKey, string key)
    {
        var old = playerPrefs.GetInt(oldKey, 0);
        if (old > playerPrefs.GetInt(key, 0)) playerPrefs.SetInt(key, old);
    }

    void Rewind() => GoTo(StoredSteps);

    void GoTo(int step)
    {
        (Step, _task, _isLeading) = (step, 0, false);
        _tutorialsCompleted.Set(step >= m_tutorialSteps.Length);
    }

    void SetCurrentTask()
    {
        _isLeading = true;
        m_tutorialSystem!.SetTask(Step, m_tutorialSteps[Step].tutorialTasks[_task], TaskCompleted);
    }

    void TaskCompleted()
    {
        var step = m_tutorialSteps[Step];
        var isShortened = Step == 0 && StartTutorial.Compact;
        if (step.IsCompleted(++_task))
        {
            playerPrefs.SetInt(StepsKey, Step + 1);
            Saving.Soon();
        }
        if (_task < Math.Min(step.tutorialTasks.Length, isShortened ? CompactFirstStepTasks : int.MaxValue))
        {
            SetCurrentTask();
            return;
        }
        GoTo(Step + 1);
        if (isShortened && Step < m_tutorialSteps.Length) SetCurrentTask();
    }
}
