/*
 * Checks how a device fetches a player's changes from the server, and that failing servers, odd
 * answers and damaged files neither lose nor double coins. Phone and Tablet are two devices of one
 * player: Visit plays on a device, Launch starts the game that the test goes on with, and both
 * exchange records over Route. Faults and AlwaysAnswer decide what the server does, so they are
 * set before the launch that should meet them. The coins then show which changes have arrived.
 */
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class FetchingTests : SyncTest
{
    const string StandBy = "Loading your progress, please stand by";

    static IEnumerable<string> Shown => Engine.Game.Current.Root.AllBelow<Label>(inactive: false).Select(static label => label.Text);

    /// <summary>
    /// A request with full=1 asks for the whole history, so this counts complete reloads and not
    /// the usual exchanges.
    /// </summary>
    int Reloads => Studio.Calls(Route).Count(static call => call.Query["full"] == "1");

    [Theory]
    [InlineData(Fault.Silence)]
    [InlineData(Fault.Stall)]
    [InlineData(Fault.Cut)]
    [InlineData(Fault.Unauthorized)]
    [InlineData(Fault.Teapot)]
    [InlineData(Fault.ServerError)]
    [InlineData(Fault.ErrorObject)]
    public void A_reload_that_fails_holds_the_start_for_seconds_wipes_nothing_and_is_made_up_for(Fault fault)
    {
        Visit(Phone, static () => Earn(100));
        Visit(Tablet, static () => Earn(20));
        AskForReloads();
        Studio.Faults.Add(Route, fault, Faults.Always);
        Launch(Phone);
        // The start waits for the reload no longer than CatchUpSeconds, with two seconds of
        // leeway.
        Assert.InRange(Time.Real, 0, SyncFeature.CatchUpSeconds + 2);
        Earn(3);
        Game.Play(1);
        // The phone has its own 100 and the new 3. The tablet's 20 are still missing, and after
        // healing they make it 100 + 20 + 3 = 123.
        Assert.Equal(103, Coins);
        Assert.DoesNotContain(StandBy, Shown);

        Studio.Faults.Heal();
        Studio.Until(Game, static () => !UserDataReloader.IsDue);
        Assert.Equal(123, Coins);
    }

    [Fact]
    public void A_slow_start_says_why()
    {
        Visit(Phone);
        Studio.Faults.Add(Route, Fault.Silence);
        Quit();
        using var game = Studio.Start(Phone);
        var app = new App.SpindriftApp();
        app.Begin();
        // A start that finishes without the message ends the wait too, so that the assertion below
        // fails instead of the wait running out.
        Studio.Until(game, () => Shown.Contains(StandBy) || app.Loading.IsFinished);
        Assert.False(app.Loading.IsFinished);
    }

    /// <summary>
    /// None of these answers contains the phone's 100 coins. The last one is well formed, but its
    /// only record comes from another device.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"modifications":[]}""")]
    [InlineData("""{"modifications":[7,{"id":"x"}]}""")]
    [InlineData("""{"merges":0,"modifications":[{"device_id":"x","id":1,"model_type":"Resources","field_delta":"1"}]}""")]
    public void A_server_that_has_lost_the_history_does_not_wipe_the_device(string answer)
    {
        Visit(Phone, static () => Earn(100));
        Visit(Phone);
        AskForReloads();
        AlwaysAnswer("POST", _ => answer);
        Launch(Phone, before: static game => game.Allow("Modifications is null"));
        Assert.Equal(100, Coins);
        // Without a reload the coins would have stayed in any case, so this proves that the answer
        // was asked for.
        Assert.NotEqual(0, Reloads);
    }

    [Fact]
    public void What_a_server_repeats_counts_once_and_a_bad_record_hinders_no_other_and_comes_again_until_it_can_be_read()
    {
        var newest = "Cars";
        // Record 3 comes twice but counts once, 4 has no readable number, and 8 has a type that is
        // not known: 5 + 10 = 15. The answer is built at each call, so changing newest later makes
        // 8 readable and adds 1.
        AlwaysAnswer("POST", _ => $$"""
            {"modifications":[{{Record(3, "5")}},{{Record(3, "5")}},{{Record(4, "many")}},{{Record(7, "10")}},{{Record(8, "1", newest)}}]}
            """);
        for (var launch = 0; launch < 2; launch++)
        {
            Launch(Phone, before: static game => Array.ForEach(["Bad modification", "Failed to parse field_delta many"], game.Allow));
            Assert.Equal(15, Coins);
        }
        // The device reports 7 as the last it has, not 8, and so the server sends 8 again. The
        // unreadable 4 does not hold it back.
        Assert.Contains("""{"device_id":"A","last_modification":"7"}""",
            Studio.Calls(Route).Last(static call => call.Verb == "POST").Text.Replace(" ", ""));
        newest = "Resources";
        Launch(Phone);
        Assert.Equal(16, Coins);

        static string Record(int id, string delta, string type = "Resources") => $$"""
            {"device_id":"A","id":{{id}},"model_name":"SOF2","model_type":"{{type}}","field_name":"count","field_delta":"{{delta}}"}
            """;
    }

    /// <summary>
    /// With its copy intact a damaged file needs no reload. When both are lost, one reload restores
    /// the 105 coins, but the level falls back to 1 if it was ud.json.
    /// </summary>
    [Theory]
    [InlineData("ud.json", "cut", 0, 2)]
    [InlineData("ud.json", "cut with its copy", 1, 1)]
    [InlineData("ud.json", "gone", 0, 2)]
    [InlineData("ud.json", "gone with its copy", 1, 1)]
    [InlineData(Preferences.FileName, "cut", 0, 2)]
    [InlineData(Preferences.FileName, "cut with its copy", 1, 2)]
    [InlineData(Preferences.FileName, "gone", 0, 2)]
    [InlineData(Preferences.FileName, "gone with its copy", 1, 2)]
    public void A_file_that_is_damaged_or_gone_neither_loses_nor_doubles_coins(string file, string damage, int reloads, int level)
    {
        Visit(Phone, static () => Levels.GetLevel(0).Complete());
        Visit(Phone, static () => Earn(100));
        Earn(5);
        Quit();
        Assert.Equal(0, Reloads);

        foreach (var damaged in damage.EndsWith("copy", StringComparison.Ordinal) ? new[] { file, file + ".last" } : [file])
        {
            if (damage.StartsWith("gone", StringComparison.Ordinal)) Phone.Delete(damaged);
            else Phone[damaged] = "{\"resour";
        }
        Launch(Phone, before: static game => game.Allow("is damaged"));
        Assert.Equal((reloads, 105, level), (Reloads, Coins, Levels.GetUserLevel()));
        Earn(1);
        SendAll();
        // The server has to agree as well: 105 + 1, with nothing sent twice.
        Assert.Equal(106, CoinsOnServer());
    }

    [Fact]
    public void News_that_the_start_has_missed_come_with_the_login_but_not_while_they_would_disturb()
    {
        Visit(Phone);
        Visit(Tablet, static () => Earn(20));
        Studio.Faults.Add("/mobile/auth", Fault.ServerError);
        Launch(Phone);
        var offer = Services.Add<IServerSyncAllowanceContainer>(new Offer());
        Studio.Until(Game, static () => Player.IsServerSyncInProgress);
        Skip(5);
        // The container forbids the sync at first, so the 20 coins wait although the login has
        // succeeded.
        Assert.Equal(0, Coins);
        ((Offer)offer).IsServerSyncAllowed = true;
        Skip(0);
        Assert.Equal(20, Coins);
    }

    [Fact]
    public void Whoever_waits_for_a_sync_is_told_why_it_takes_long_and_goes_on_with_the_answer()
    {
        Visit(Phone);
        Studio.Faults.Add(Route, Fault.ServerError, Faults.Always);
        var waiting = new WaitForSyncOperation().Do();
        // The first message is absent after 14 and present after 15; at 15 + 25 = 40 the second
        // has replaced or joined it.
        Skip(14);
        Assert.DoesNotContain(StandBy, Shown);
        Skip(1);
        Assert.Contains(StandBy, Shown);
        Skip(25);
        Assert.Contains("Loading is slow, check internet connection", Shown);
        Assert.True(waiting.MoveNext());

        Studio.Faults.Heal();
        // Nothing else drives the operation, so each call of MoveNext here is also what carries it
        // on.
        Studio.Until(Game, () => !waiting.MoveNext());
        Game.Play(1);
        Assert.DoesNotContain(Shown, static text => text.StartsWith("Loading", StringComparison.Ordinal));
    }

    /// <summary>
    /// The flag is set in the server's record of the player, and the next launch finds it there.
    /// </summary>
    void AskForReloads() => Studio.With(Session.UserId, static player => player.Part("statistics")["shouldReload"] = true);

    sealed class Offer : IServerSyncAllowanceContainer
    {
        public bool IsServerSyncAllowed { get; set; }
    }
}
