namespace Spindrift.Meta;

/// <summary>Provides levels of experience with rewards. The experience itself is contained in products of other features.</summary>
public sealed class ExperienceFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("experience", static () => RewardShowScenes.Stage(Advance))];

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Greater(ExperienceController.EXP_LEVEL)];

    public override void Declare(Scenes scenes) => PopupsList.Add<ExperienceMainPopup>();

    public override void Install() => Services.Add(
        new ExperienceController(Resolver.Need<AbstractGEManager>(), Resolver.Need<GameParameters>(), PersistentPrefsManager.Instance!));

    public override void AddTo(LobbyLayers lobby) => lobby.AddStep(new ExperienceScenarioItem(), LobbyTurn.Reward);

    /// <summary>Claims one level in the gallery, while further levels wait.</summary>
    static void Advance()
    {
        var experience = Resolver.Need<ExperienceController>();
        experience.AddExperience(320);
        experience.CurrentLvl = Math.Max(1, experience.CurrentLvl);
        Popups.Open<ExperienceMainPopup>();
    }
}
