using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Builds a duel in a shell of its own, beside that of the campaign, which stays asleep.</summary>
public sealed class DuelLevelLoader : Component, ISceneComponent
{
    /// <summary>Of the player's ball; the rival's is its mirror image.</summary>
    const float StartX = 0.9f;

    readonly SceneObject duelLevelShell = RunScene.Shell("DuelLevel", static (ball, ringHp) =>
    {
        ball.SetPosition(StartX, 0);
        return new DuelLevelManager { m_player = ball, m_textRingHP = ringHp };
    });

    LevelBuilder? levelBuilder;
    bool isLoading;

    public DuelLevelManager Level => duelLevelShell.Get<DuelLevelManager>()!;

    public void LoadDuelLevel(LevelRingsModel? model)
    {
        if (isLoading || model is not { rings.Count: > 0 }) return;
        isLoading = true;
        try
        {
            var tuning = LevelTuning.Current.generation;
            duelLevelShell.ActiveSelf = true;
            (levelBuilder ??= new LevelBuilder(duelLevelShell)).Build(
                model, tuning.lineMaterial, tuning.slowEffectMaterial, tuning.pictureMaterial);

            // The menus tell of the start only afterwards, and both sides need the workshop's stats and cash now.
            ControlButtonController.Instance?.GameStarted(BehaviourEvents.StartLevel);
            GameManager.s_startCash = LevelManager.StartCash(RunUpgrades.StartCash);
            Level.ResetForDuel();
        }
        finally
        {
            isLoading = false;
        }
    }

    public void UnloadDuelLevel() => duelLevelShell.ActiveSelf = false;

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(DuelLevelLoader), this);
        UnloadDuelLevel();
        Object.Add(duelLevelShell);
    }
}
