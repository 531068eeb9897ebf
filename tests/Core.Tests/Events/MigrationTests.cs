/*
 * Checks the steps that raise the version number of a saved file, once run by a queue and once as
 * a component of a scene. A step acts only if the file exists and its version lies within the
 * given range; the fake folder decides whether it exists.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class MigrationTests : IDisposable
{
    const string File = "levels.json";

    readonly TestGame _game = TestGame.Start();
    readonly Folder _folder = new();

    /// <summary>
    /// The game starts in the field above, before this runs, so the fake folder is what the steps
    /// see.
    /// </summary>
    public MigrationTests() => FileUtils.Instance = _folder;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The range is 1 to 3 with both ends included, so 3 becomes 4 while 4 and 0 stay. The queue
    /// completes even when its step has nothing to do.
    /// </summary>
    [Theory]
    [InlineData(3, true, true, 4)]
    [InlineData(3, false, true, 3)]
    [InlineData(4, true, true, 4)]
    [InlineData(0, true, true, 0)]
    public void A_file_of_an_older_version_gets_the_new_one(int version, bool moves, bool exists, int after)
    {
        _folder.HasFile = exists;
        FileUtils.SetFileVersion(File, version, save: false);
        var queue = new ConditionActionQueue([new MigrationConditionAction(1, 3, File, 4, moves)]);
        queue.ExecuteActionQueue();
        Assert.Equal((true, after), (queue.IsComplete, FileUtils.GetFileVersion(File)));
    }

    [Fact]
    public void A_step_in_the_scene_fails_when_there_is_nothing_to_do()
    {
        var told = new List<ActionStatus>();
        var step = new MBMigrationConditionAction { _minFileVersion = -1, _maxFileVersion = 1, _newFileVersion = 2, _fileName = File };
        step.ActionComplete += (_, status) => told.Add(status);
        _folder.HasFile = false;
        Assert.False(step.StartAction());
        _folder.HasFile = true;
        // The first success sets version 2, which is above the maximum of 1, so the same step
        // fails when it is started again.
        Assert.True(step.StartAction());
        Assert.False(step.StartAction());
        Assert.Equal([ActionStatus.Fail, ActionStatus.Success, ActionStatus.Fail], told);
    }

    sealed class Folder : FileUtils
    {
        public bool HasFile;

        public override bool FileExists(string path) => HasFile;
    }
}
