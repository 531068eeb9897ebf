using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>
/// A season of stages. Won levels earn points; each completed stage has a free reward and a gold one. <see
/// cref="BaseSinglePlayerEvent.LevelsProgress"/> holds the points of the current stage. Stages are completed by the ladder.
/// </summary>
public sealed partial class BattlePassEvent : SimpleSinglePlayerEvent
{
    public const string EventName = "battlePass";

    /// <summary>The most stages that fit: each reward is one of 32 bits, and the first belongs to no stage.</summary>
    public const int MostStages = 31;

    internal const string EndKey = "EndDateTime", StageKey = "stage", AttemptKey = "attempt", AcceptedKey = "Accepted";

    const string StagesKey = "stages", ScoreTableKey = "scoreTable", Tutor = "TutorCompleted";

    /// <summary>The popup that the icon opens while the player may not take part yet.</summary>
    public string previewPopupName = "";

    public string[] eventSkins = [];

    /// <summary>Points for a win by attempt, the first attempt first. Attempts beyond the list earn 1.</summary>
    int[] attemptScoresTable = [];

    /// <summary>The points needed for each stage.</summary>
    public int[] StagesTargets { get; private set; } = [];

    /// <summary>How many stages are completed.</summary>
    public int CurrentStageIndex { get; private set; }

    /// <summary>Attempts begun since the last win.</summary>
    public int attemptNumber { get; private set; }

    /// <summary>Multiplier for the points of the level being played.</summary>
    public int LvlComplexityId { get; set; } = 1;

    /// <summary>Points not yet shown by the icon.</summary>
    public int CurProgress { get; private set; }

    public string BuyTicketPopupName { get; private set; } = BattlePassEventBuyTicketPopup.PopupName;

    /// <summary>The points needed for the current stage.</summary>
    public override int MaxProgress { get; set; }

    public override int Stage => CurrentStageIndex;

    public override float Progress => Math.Min(100, base.Progress);

    /// <summary>All points earned this season.</summary>
    public override string AccumulatedProgress => $"{StagesTargets.Take(CurrentStageIndex).Sum() + LevelsProgress}";

    public bool IsAllStagesCompleted => CurrentStageIndex >= StagesTargets.Length;

    public bool IsNotReadyForIngame => IsAllStagesCompleted;

    public bool NeedToCompleteStage => !IsAllStagesCompleted && LevelsProgress >= MaxProgress;

    /// <summary>Points for a win at the next attempt.</summary>
    public int ScoreReward => RewardForAttempt(attemptNumber);

    /// <summary>Points for a win at the attempt under way.</summary>
    public int PrevReward => RewardForAttempt(attemptNumber - 1);

    /// <summary>Whether the player has seen this season. Otherwise they receive nothing at its end.</summary>
    public bool IsEventAccepted
    {
        get => GetGroupIntUserDataValue(AcceptedKey, -1) == 1;
        set => SetGroupIntUserDataValue(AcceptedKey, value ? 1 : -1);
    }

    /// <summary>Whether the player has ever opened the ladder.</summary>
    public bool IsTutorCompleted { get => IsTutorialShowed(Tutor); set => SetTutorialShowedValue(Tutor, value); }

    /// <summary>The points last shown by the ladder's bar.</summary>
    public int LastShowedProgress
    {
        get => progress?.GetInt("lastProgress", 0) ?? 0;
        set
        {
            progress?["lastProgress"] = new JSONData(value);
            if (IsActive) SaveEventProgress();
        }
    }

    /// <summary>The name of this season's skin; empty if there are none.</summary>
    public string Skin => eventSkins.Length == 0 ? "" : eventSkins[Math.Max(1, SequenceNumber) % eventSkins.Length];

    public override bool IsReadyToActivate =>
        base.IsReadyToActivate && Products.Named(goldenTicketProductName) != null && GetParameters().HasKey(StagesKey);

    public override void Init()
    {
        base.Init();
        BuyTicketPopupName = GetParameters().GetString("buyTicketPopup", BuyTicketPopupName);
        Resource(TicketResource)?.ValueChangedEvent += (_, _) => Run(RedeemTicketSoon());
        Services.Add(this);
    }

    public void AcceptEvent() => IsEventAccepted = true;

    public void AddScore(int score) => LevelsProgress += score;

    public int RewardForAttempt(int attempt) => (Math.Max(0, attempt) is var a && a < attemptScoresTable.Length ? attemptScoresTable[a] : 1)
        * LvlComplexityId;

    public void IncrementAttempt()
    {
        if (IsNotReadyForIngame) return;
        attemptNumber++;
        SaveEventProgress();
    }

    public void InGameWin()
    {
        if (IsNotReadyForIngame) return;
        var points = PrevReward;
        (CurProgress, attemptNumber) = (CurProgress + points, 0);
        AddScore(points);
        if (NeedToCompleteStage) RemindTomorrow();
        SaveEventProgress();
    }

    /// <summary>Completes the current stage. Surplus points count for the next one.</summary>
    public bool CompleteStage()
    {
        if (!NeedToCompleteStage) return false;
        var left = LevelsProgress - MaxProgress;
        (CurProgress, CurrentStageIndex) = (0, CurrentStageIndex + 1);
        if (!IsAllStagesCompleted) MaxProgress = StagesTargets[CurrentStageIndex];
        LevelsProgress = IsAllStagesCompleted ? 0 : left;
        RemindTomorrow();
        SaveEventProgress();
        SomethingChangedInvoke();
        return true;
    }

    public void AfterShowProgress() => CurProgress = 0;

    public override void ShowProgressExternal()
    {
        if (!IsReallyActivated) OpenEventPopup(previewPopupName, null);
        else if (!IsEventAccepted) OpenEventPopup(startEventPopupName, null);
        else if (IsAllRewardsReceived) OpenEventPopup(loseEventPopupName, null);
        else OpenMainPopup();
    }

    public override void DebugSetProgress(int progress)
    {
        base.DebugSetProgress(progress);
        SomethingChangedInvoke();
    }

    public override List<string> DebugWhyIsNotReadyLog()
    {
        var reasons = base.DebugWhyIsNotReadyLog();
        if (Products.Named(goldenTicketProductName) is null) reasons.Add($"Product {goldenTicketProductName} not found ");
        if (!GetParameters().HasKey(StagesKey)) reasons.Add($"There is no key {StagesKey} in parameters.json");
        return reasons;
    }

    protected override void ShowProgress(Action callback)
    {
        if (!IsFinished && Timer.IsActive)
        {
            if (!IsStartPopupShowed) OpenEventPopupByScenario(startEventPopupName);
            else if (NeedToCompleteStage) AddAsyncIdleScenario(OpenLadder, true, false, IsStageDue, mainPopupName);
        }
        callback();

        // The player may have opened the ladder meanwhile.
        bool IsStageDue() => Timer.IsActive && NeedToCompleteStage;

        void OpenLadder(Action done) => OpenEventPopup(mainPopupName, done);
    }

    protected override bool LoadEventProgress()
    {
        if (!base.LoadEventProgress()) return false;
        var stored = progress!;
        if (Numbers(stored, StagesKey) is not { Length: > 0 and <= MostStages } stages)
        {
            Log.Warning($"The battle pass needs 1 to {MostStages} \"{StagesKey}\" of a point or more");
            return false;
        }

        if (stored.ContainsKey(EndKey) && stored[EndKey].AsDateTime is { Ticks: > 0 } end) endDateTime = CorrectEnd(end);
        (StagesTargets, attemptScoresTable) = (stages, Numbers(stored, ScoreTableKey) ?? [3, 2]);
        (CurrentStageIndex, attemptNumber) = (Math.Clamp(stored.GetInt(StageKey, 0), 0, stages.Length), stored.GetInt(AttemptKey, 0));
        MaxProgress = IsAllStagesCompleted ? 1 : stages[CurrentStageIndex];
        LoadRewards(stored);
        if (stored.ContainsKey(EndKey) && stored[EndKey].AsDateTime != endDateTime)
        {
            stored[EndKey].AsDateTime = endDateTime;
            SaveEventProgress();
        }
        return true;
    }

    protected override void SaveEventProgress()
    {
        if (progress is null) return;
        progress[GoldenTicketKey] = IsGoldStatus.ToString();
        (progress[StageKey], progress[AttemptKey]) = ($"{CurrentStageIndex}", $"{attemptNumber}");
        (progress[ReceivedKey], progress[GoldReceivedKey]) = ($"{ReceivedRewardBitmap}", $"{GoldReceivedRewardBitmap}");
        base.SaveEventProgress();
    }

    protected override void OnNews()
    {
        if (IsOnTimeoutAlreadyCalled) return;
        LoadEventProgress();
        RaiseLives();
        SomethingChangedInvoke();
    }

    /// <summary>Reads a list of whole numbers above 0; null if it is anything else.</summary>
    static int[]? Numbers(JSONClass document, string key)
    {
        if (document[key] is not JSONArray list) return null;
        var numbers = new int[list.Count];
        for (var i = 0; i < numbers.Length; i++)
            if ((numbers[i] = list[i].AsInt) <= 0) return null;
        return numbers;
    }
}
