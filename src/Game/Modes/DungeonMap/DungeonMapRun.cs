using Spindrift.Level;

namespace Spindrift.Modes;

public static class DungeonMapLossReason
{
    public const string Death = "death", Exit = "exit", AppClosed = "app_closed", Error = "error";
}

/// <summary>
/// One run over the map, from the start to the boss or a defeat. The first stage is entered from the lobby; later ones are built in the
/// same scene, and the ball keeps its cards. A finished run receives no more events.
/// </summary>
/// <param name="save">Stores the state, which is part of the mode's record.</param>
public sealed class DungeonMapRun(DungeonMapRunState state, DungeonMapConfig config, LevelGenerationBalanceConfig balance, Action save)
    : IDungeonMapStage, IDungeonRunEscapeKeys
{
    /// <summary>Game seconds for which the last ring is seen to break.</summary>
    public const float StageClearedDelay = 1;

    /// <summary>Preference on this device only, which names the stage being played here.</summary>
    const string StageHereKey = "dngmap_stage_here";

    double? _shopOpenedAt;

    /// <summary>Raised when a stage was cleared, except the boss, which ends the run.</summary>
    public event Action<DungeonMapRun>? OnStageCleared;

    /// <summary>Raised when the tutorial run has failed a stage. It continues with the same one.</summary>
    public event Action<DungeonMapRun>? OnTutorialStageFailed;

    public event Action<DungeonMapRun>? OnFinished, OnStageStartedEvent, OnManaChanged;

    public DungeonMapRunState State => state;

    /// <summary>The settings at the time when this object was created.</summary>
    public DungeonMapConfig Config => config;

    public DungeonMapGraph Graph => DungeonMapGraph.Get(state.tutorial);

    public bool IsFinished { get; private set; }

    public bool IsWon { get; private set; }

    public string LossReason { get; private set; } = "";

    /// <summary>Mana earned in this stage. It can be spent once the stage is cleared.</summary>
    public int BattleMana { get; private set; }

    public int BattleStagnations { get; private set; }

    /// <summary>Whether the last failed tutorial stage was left through the menu.</summary>
    public bool TutorialExited { get; private set; }

    /// <summary>The stage being built or played, or the one that was lost.</summary>
    public DungeonMapNode? BattleNode { get; private set; }

    public DungeonMapNode Current => Graph[state.current] ?? Graph.Start;

    public DungeonMapNode? Selected => Graph[state.selected];

    public bool AtStart => state.completed.Count == 0;

    public List<DungeonMapNode> Available => AtStart ? [Graph.Start] : Graph.Available(state.current, state.completed);

    /// <summary>Whether the shop of the last stage is open, or still has to be opened after a restart.</summary>
    public bool IsAtShop => state.shop.open || state.shopsOpened < state.completed.Count;

    public int StageNumber => state.completed.Count + 1;

    public int StageCount => Graph.Nodes.Count;

    public bool IsContinuation { get; private set; }

    public string HudTitle =>
        DungeonMapText.Get("dngm_hud", DungeonMapText.NodeName(BattleNode ?? Selected ?? Current), state.mana + BattleMana);

    public float StagnationSeconds => state.tutorial ? float.PositiveInfinity : config.StagnationSeconds;

    public float StagnationShrinkMultiplier => config.StagnationShrinkMultiplier;

    public int EscapeKeysCollected
    {
        get => state.escapeKeys;
        set => state.escapeKeys = value;
    }

    public int SlotsOf(UpgradeOfferCardSlot kind) => DungeonPerkShop.SlotCapacity(state, kind);

    public int RingsOf(DungeonMapNode node) => state.tutorial ? node.DefaultRings : config.RingsOf(node);

    /// <summary>The seed of a stage, so that it has the same rings when repeated.</summary>
    public int NodeSeed(DungeonMapNode node) => node.Id.Aggregate(state.seed, static (seed, letter) => unchecked(seed * 31 + letter));

    public DungeonMapStageSpec SpecOf(DungeonMapNode node) =>
        config.Generation.BuildSpec(node, RingsOf(node), state.baseDps, NodeSeed(node));

    public LevelRingsModel BuildStage(DungeonMapNode node) => DungeonMapStageGenerator.GenerateModel(balance, SpecOf(node));

    public bool Select(string id)
    {
        if (!Available.Exists(node => node.Id == id)) return false;
        state.selected = id;
        save();
        return true;
    }

    /// <summary>The rings of the selected stage, for a level entered from the lobby.</summary>
    public LevelRingsModel? PrepareLaunch() => Prepare(inPlace: false);

    /// <summary>Builds the selected stage in the current level.</summary>
    public bool ContinueInPlace()
    {
        if (IsFinished || S.DI<LevelLoader>() is not { } loader || Prepare(inPlace: true) is not { } stage) return false;
        loader.Run(loader.LoadDungeonStageAsync(this, stage));
        return true;
    }

    public void MarkShopOpened() => _shopOpenedAt ??= Time.UnscaledNow;

    public void MarkShopClosed()
    {
        state.shopSeconds += (float)(Time.UnscaledNow - _shopOpenedAt ?? 0);
        _shopOpenedAt = null;
    }

    /// <summary>Whether the game was closed on this device during the stage named in the record.</summary>
    internal bool WasPlayedHere => state.IsInBattle && Preferences.GetText(StageHereKey) == StageHere;

    string StageHere => $"{state.runId} {state.battleNode}";

    public void Finish(bool won, string reason)
    {
        if (IsFinished) return;
        (IsWon, IsFinished, LossReason) = (won, true, reason);
        MarkShopClosed();
        Events.Tell(OnFinished, this);
    }

    /// <summary>Ends the run as lost, because the game was closed during a stage.</summary>
    public void FailInterrupted()
    {
        if (IsFinished) return;
        (BattleNode, state.battleNode) = (Graph[state.battleNode], "");
        Finish(won: false, DungeonMapLossReason.AppClosed);
    }

    public IReadOnlyList<OfferCard> BuildPerks() => [.. state.perks.Select(CardsPerkCatalog.BuildCard).OfType<OfferCard>()];

    public void OnStagnation()
    {
        BattleStagnations++;
        state.stagnations++;
    }

    public void OnBallHit(int amount)
    {
        if (IsFinished || BattleNode is null) return;
        BattleMana += amount;
        LevelManager.Instance?.UpdateLevelProgress();
        Events.Tell(OnManaChanged, this);
    }

    public void OnStageStarted()
    {
        if (IsFinished || BattleNode is null) return;
        BattleMana = BattleStagnations = 0;
        state.battleNode = state.selected = BattleNode.Id;
        Preferences.Set(StageHereKey, StageHere);
        save();
        DungeonMapAnalytics.StageStart(this);
        Events.Tell(OnStageStartedEvent, this);
    }

    void IDungeonStageSession.OnStageCleared(DungeonStageStats stats)
    {
        if (IsFinished || BattleNode is not { } node) return;
        LeaveStage(stats);
        (state.selected, state.current) = ("", node.Id);
        state.completed.Add(node.Id);
        state.mana += BattleMana;
        state.manaEarned += BattleMana;
        state.ringsDestroyed += stats.ringsPassed;
        if (node.IsRed) state.redCleared++;
        save();
        DungeonMapAnalytics.StageEnd(this, "win", stats);
        (BattleNode, BattleMana) = (null, 0);
        if (node.IsBoss) Finish(won: true, "");
        else CoroutineRunner.Instance?.DelayedCall(TellCleared, StageClearedDelay, ignoreTimeScale: false);
    }

    public void OnRunFailed(DungeonStageStats stats)
    {
        if (IsFinished) return;
        LeaveStage(stats);
        var reason = stats.exitedFromMenu ? DungeonMapLossReason.Exit
            : stats.ringsTotal != 0 ? DungeonMapLossReason.Death
            : DungeonMapLossReason.Error;
        if (BattleNode != null) DungeonMapAnalytics.StageEnd(this, reason, stats);
        if (!state.tutorial)
        {
            Finish(won: false, reason);
            return;
        }
        save();
        TutorialExited = stats.exitedFromMenu;
        Events.Tell(OnTutorialStageFailed, this);
    }

    public string GetReviveDescription() => state.tutorial
        ? DungeonMapText.Get("dngm_tut_retry_body")
        : DungeonMapText.Get("dngm_revive", DungeonMapText.NodeName(BattleNode ?? Current));

    public InfiniteExitTexts GetExitTexts() => new(
        DungeonMapText.Get("dngm_exit_title"), DungeonMapText.Get(state.tutorial ? "dngm_exit_tutorial_question" : "dngm_exit_question"),
        DungeonMapText.Get("dngm_exit_confirm"), DungeonMapText.Get("dngm_exit_cancel"));

    LevelRingsModel? Prepare(bool inPlace)
    {
        if (Selected is not { } node) return null;
        (IsContinuation, BattleNode, BattleMana) = (inPlace, node, 0);
        return BuildStage(node);
    }

    void LeaveStage(DungeonStageStats stats)
    {
        state.battleNode = "";
        state.activeSeconds += stats.seconds;
        state.revives += stats.revives;
    }

    void TellCleared()
    {
        if (!IsFinished) Events.Tell(OnStageCleared, this);
    }
}
