namespace Spindrift.Meta;

/// <summary>Levels of experience and their rewards. Experience itself comes with the products of other features.</summary>
public sealed class ExperienceFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("experience", static () => RewardShowScenes.Stage(Advance))];

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Greater(ExperienceController.EXP_LEVEL)];

    public override void Declare(Scenes scenes) => PopupsList.Add<ExperienceMainPopup>();

    public override void Install() => Services.Add(
        new ExperienceController(Resolver.Need<AbstractGEManager>(), Resolver.Need<GameParameters>(), PersistentPrefsManager.Instance!));

    public override void AddTo(LobbyLayers lobby) => lobby.AddStep(new ExperienceScenarioItem(), LobbyTurn.Reward);

    /// <summary>One level is taken, and the next ones wait.</summary>
    static void Advance()
    {
        var experience = Resolver.Need<ExperienceController>();
        experience.AddExperience(320);
        experience.CurrentLvl = Math.Max(1, experience.CurrentLvl);
        Popups.Open<ExperienceMainPopup>();
    }
}
