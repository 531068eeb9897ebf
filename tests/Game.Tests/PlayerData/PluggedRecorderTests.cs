/*
 * Starts the app with one extra feature and checks that the recorder it offers gets initialized
 * with the profile.
 */
using Spindrift.App;

namespace Spindrift.Tests;

public sealed class PluggedRecorderTests
{
    [Fact]
    public void The_recorder_of_a_feature_is_plugged_into_the_profile()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp([.. FeatureList.All(), new Neighbour()]).BeginAndLoad());
        Assert.NotNull(Resolver.Find<Recorder>());
    }

    sealed class Neighbour : Feature
    {
        public override IEnumerable<AutoPluggableUserProfileInfoController> Recorders => [new Recorder()];
    }

    sealed class Recorder : AutoPluggableUserProfileInfoController
    {
        /// <summary>
        /// Registers only here, so finding the recorder proves that Initialize was called.
        /// </summary>
        public override void Initialize(UserProfileProvider profileProvider) => Services.Add(this);
    }
}
