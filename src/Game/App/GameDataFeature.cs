using Spindrift.Level;

namespace Spindrift.App;

/// <summary>What this game tells the entity model: the versions of its data files, its campaign, and its migrations.</summary>
sealed class GameDataFeature : Feature
{
    const int Levels = 300, DefaultGroup = 1;

    public override void Declare(Scenes scenes)
    {
        Resources.Register(DatabaseVersions.ResourcePath, static () => new DatabaseVersions { GemsVersion = 1 });
        Resources.Register(LevelModelsCollection.ResourcePath, static () => new LevelModelsCollection
        {
            totalLevels = Levels,
            adaptiveGenerationConfig = LevelTuning.Current.generation,
            fgRules = [new() { fg = "", cycle = false }, new() { fg = "2", cycle = false }],
        });
        var build = CustomBuildSettings.Instance;
        build.defaultFocusGroupId = build.defaultLevelsFocusGroupId = DefaultGroup;
        build.defaultQuestsFocusGroupId = build.defaultQuestStarsFocusGroupId = DefaultGroup;
        build.defaultLevelsAvailable = Levels;
    }

    public override void AfterPlayer() => SaveMigrations.Run([PlayerData.OutOfPreferences.Move]);
}
