using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Builds a duel in a shell of its own, beside that of the campaign, which stays asleep.</summary>
public sealed class DuelLevelLoader : Component, ISceneComponent
{
    /// <summary>The balls begin at this share of the way to the innermost ring, on both sides of the countdown.</summary>
    const float StartShare = 0.72f;

    readonly SceneObject duelLevelShell =
        RunScene.Shell("DuelLevel", static (ball, ringHp) => new DuelLevelManager { m_player = ball, m_textRingHP = ringHp });

    LevelBuilder? levelBuilder;

    public DuelLevelManager Level => duelLevelShell.Get<DuelLevelManager>()!;

    public void LoadDuelLevel(LevelRingsModel? model)
    {
        if (model is not { rings.Count: > 0 }) return;
        var tuning = LevelTuning.Current.generation;
        duelLevelShell.ActiveSelf = true;
        (levelBuilder ??= new LevelBuilder(duelLevelShell)).Build(
            model, tuning.lineMaterial, tuning.slowEffectMaterial, tuning.pictureMaterial);

        // The menus tell of the start only afterwards, and both sides need the workshop's stats and cash now.
        ControlButtonController.Instance?.GameStarted(BehaviourEvents.StartLevel);
        GameManager.s_startCash = LevelManager.StartCash(RunUpgrades.StartCash);
        Level.m_player.SetPosition(StartShare * Level.Rings[0].Scale, 0);
        Level.ResetForDuel();
    }

    public void UnloadDuelLevel() => duelLevelShell.ActiveSelf = false;

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(DuelLevelLoader), this);
        UnloadDuelLevel();
        Object.Add(duelLevelShell);
    }
}
