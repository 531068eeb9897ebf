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

    [Fact]
    public void The_link_that_has_opened_the_game_and_a_purchase_stand_in_the_file_of_events()
    {
        using var shop = new TestShop(prepare: static (_, app) => app
            .Connect<IAppLinks>(new OpeningLink("spindrift://shop?from=letter"))
            .Connect<IAttribution>(new HouseAttribution())
            .Connect<IEventCollector>(new EventsFile()));
        foreach (var answer in (string[])["Refused", "Paid"])
        {
            var results = TestShop.Buy("gold_pack_1");
            shop.Press(answer);
            shop.Until(() => results.Count > 0);
            shop.Play(2);
        }
        var lines = File.ReadAllLines(Path.Combine(shop.Game.Game.Devices.Machine.WritableFolder, EventsFile.Name));
        Assert.Contains(lines, static line => line.Contains("Startup") && line.Contains("shop"));
        Assert.DoesNotContain(lines, static line => line.Contains("letter"));
        Assert.Contains(lines, static line => line.Contains("Organic"));
        Assert.Contains("af_revenue", Assert.Single(lines, static line => line.Contains("af_purchase")));
    }
}
