using System.Text;
using Spindrift.App;
using Spindrift.Outside;
using Spindrift.PublisherSdk;

namespace Spindrift.Tests;

public sealed class RemoteAndAttributionTests
{
    static PublisherSdk.IRemoteConfig Remote => Orbisk.ServiceLocator.Resolve<PublisherSdk.IRemoteConfig>()!;

    [Fact]
    public void The_SDK_and_the_game_share_one_fetch_and_both_follow_a_change()
    {
        using var studio = new TestStudio();
        studio.Publish(StudioRemoteConfig.FileName, Encoding.UTF8.GetBytes("""{"revive_gem":true}"""));
        using var game = studio.Start();
        studio.Load(game, new SpindriftApp().Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig()));
        var own = Resolver.Need<Framework.IRemoteConfig>();
        studio.Until(game, () => Remote.IsFullyInitialized && own.Initialized.Value);
        Remote.CheckForUpdates();
        studio.Play(game, 0.2f);
        Assert.Equal((true, "true"), (Remote.GetBool("revive_gem"), own.GetValue("revive_gem", "")));
        Assert.Single(studio.Calls("/" + StudioRemoteConfig.FileName));

        studio.Publish(StudioRemoteConfig.FileName, Encoding.UTF8.GetBytes("""{"revive_gem":false}"""));
        studio.Until(game, () => !Remote.GetBool("revive_gem") && own.GetValue("revive_gem", "") == "false");
    }

    [Fact]
    public void Offline_the_defaults_count_by_the_time_that_the_game_shows_and_nobody_is_warned()
    {
        using var game = TestGame.Start();
        Assert.True(new SpindriftApp().Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig()).BeginAndLoad());
        Assert.Equal((true, RemoteConfigStatus.Defaults), (Remote.IsFullyInitialized, Remote.Status));
        Assert.Empty(game.Log.Select(static line => line.Text).Where(static text => text.Contains("Orbisk:W")).ToList());
    }
}
