using Spindrift.App;

namespace Spindrift.Tests;

public sealed class PluggedRecorderTests
{
    [Fact]
    public void A_recorder_beside_a_feature_is_plugged_into_the_profile_by_itself()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp([.. FeatureList.All(), new Neighbour()]).BeginAndLoad());
        game.AwaitWorkers();
        game.Step();
        Assert.NotNull(Resolver.Find<Recorder>());
    }

    sealed class Neighbour : Feature;

    public sealed class Recorder : AutoPluggableUserProfileInfoController
    {
        public override void Initialize(UserProfileProvider profileProvider) => Services.Add(this);
    }
}
