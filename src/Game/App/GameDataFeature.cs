using Spindrift.Level;

namespace Spindrift.App;

/// <summary>Provides this game's data to the entity model: versions of data files, the campaign, and migrations.</summary>
sealed class GameDataFeature : Feature
{
    const int Levels = 300, DefaultGroup = 1;

    public override void Declare(Scenes scenes)
    {
        Resources.Register(DatabaseVersions.ResourcePath, static () => new DatabaseVersions { GemsVersion = 8, OffersVersion = 1 });
        Resources.Register(LevelModelsCollection.ResourcePath, static () => new LevelModelsCollection
        {
            totalLevels = Levels,
            adaptiveGenerationConfig = LevelTuning.Current.generation,

            // Fixed hit points only suit players without upgrades. So group 2 begins with the three short levels of
            // content/bundles/levels.json, and all other levels are generated to suit the player.
            levels =
            [
                new(1) { desc = new() { rings = 10 } },
                new(2) { desc = new() { rings = 12 } },
                new(3) { fgs = [new() { fg = "2", desc = new() { rings = 16 } }] },
            ],
            fgRules = [new() { fg = "", cycle = false }, new() { fg = "2", cycle = false, cycleLevels = "1, 2" }],
        });
        var build = CustomBuildSettings.Instance;
        build.defaultFocusGroupId = build.defaultLevelsFocusGroupId = DefaultGroup;
        build.defaultQuestsFocusGroupId = build.defaultQuestStarsFocusGroupId = DefaultGroup;
        build.defaultLevelsAvailable = Levels;
    }

    public override void AfterPlayer() => SaveMigrations.Run([PlayerData.OutOfPreferences.Move]);
}
