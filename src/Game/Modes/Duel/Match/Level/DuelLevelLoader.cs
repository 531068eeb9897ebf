using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Builds a duel in its own level objects. Those of the campaign stay inactive.</summary>
public sealed class DuelLevelLoader : Component, ISceneComponent
{
    /// <summary>Starting position of the balls, as a share of the innermost ring's radius.</summary>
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

        // The menus report the start only later, but both sides need the workshop's stats and cash now.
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
