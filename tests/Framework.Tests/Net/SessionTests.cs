/*
 * Follows a login session through its life: login, repetition, pings, token renewal, logout and
 * the merging of two devices into one player. Most tests attach Listen first, act through Session,
 * let time pass with Play and then compare the events heard with the calls that Studio recorded.
 * Session is looked up anew in the running game, so listeners have to be attached again after a
 * Launch. The waits are set just before and just after the moment when something is due.
 */
using System.Text.Json.Nodes;
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class SessionTests : OnlineTest
{
    const string Auth = "/mobile/auth";
    const float Ping = TemplateServerApiManager.PingSeconds;

    /// <summary>
    /// Notes each event as a word in the order of arrival. A login that succeeds with an empty
    /// answer was not sent to the server and is noted as "skipped".
    /// </summary>
    static List<string> Listen()
    {
        List<string> heard = [];
        Session.LoginSuccessCompletedEvent += (_, answer) => heard.Add(answer.Count > 0 ? "in" : "skipped");
        Session.LoginFailedCompletedEvent += (_, error) => heard.Add(error.Description!);
        Session.PingSuccessCompletedEvent += (_, _) => heard.Add("ping");
        Session.LogoutSuccessCompletedEvent += (_, _) => heard.Add("out");
        return heard;
    }

    [Fact]
    public void A_login_describes_the_device_and_is_not_repeated_too_soon()
    {
        var heard = Listen();
        Session.AddLoginArgument("fg_tags", "a");
        Session.AddLoginArgument("version", "mine");
        Session.Login(automatic: false);
        // A login during another one adds neither a call nor an event, and Logout throws while it
        // runs.
        Session.Login(automatic: false);
        Assert.Throws<InvalidOperationException>(Session.Logout);
        Play(19);
        // After 19 seconds an automatic login is still too soon and is skipped. Two seconds later
        // the same call goes through, which gives the second "in".
        Session.Login(automatic: true);
        var body = Assert.Single(Studio.Calls(Auth)).Data;
        // An added argument cannot replace a built-in one: "version" still carries the real
        // version and not "mine".
        Assert.Equal($"a {ApplicationHelper.Version} {DeviceIDHelper.Get()}", $"{body["fg_tags"]} {body["version"]} {body["deviceId"]}");
        Assert.Equal((true, "4096", null), ((bool)body["clientMergeAware"]!, (string?)body["memory"], body["mergeDirection"]));

        Play(2);
        Session.Login(automatic: true);
        Play(Ping + 2);
        Assert.Equal(["in", "skipped", "in", "ping"], heard);
    }

    [Fact]
    public void No_character_that_a_link_brings_can_spoil_the_login()
    {
        const string Tags = "a\u0001\"b\"\u001b";
        var heard = Listen();
        Session.AddLoginArgument("fg_tags", Tags);
        Session.Login(automatic: false);
        Play(2);
        Assert.Equal(["in"], heard);
        // The quotes and control characters have to come back from the request's JSON exactly as
        // they went in.
        Assert.Equal(Tags, (string?)Assert.Single(Studio.Calls(Auth)).Data["fg_tags"]);
    }

    [Fact]
    public void The_log_file_tells_of_the_session_but_not_its_token()
    {
        DebugModel.Init(DebugModel.Settings.debug);
        var writer = Services.Add(new LogsWriter());
        var token = "";
        Session.LoginSuccessCompletedEvent += (_, answer) => token = answer["token"].Value;
        LogIn();
        Play(Ping + 2);
        writer.Destroy();
        // Destroying the writer and taking one more step comes before the file is read, so that
        // the log is complete.
        Game.Step();
        var log = File.ReadAllText(FileUtils.GetSandBoxPathToFile("log.txt"));
        // Finding the ping shows that requests do get logged, without which the missing token
        // would prove nothing.
        Assert.Contains("/ping", log);
        Assert.DoesNotContain(token, log);
    }

    [Theory]
    [InlineData(Fault.ServerError, "network error", true)]
    [InlineData(Fault.AnswerLost, "network error", true)]
    [InlineData(Fault.ErrorObject, "ErrorObject", false)]
    public void A_login_that_gets_no_answer_is_tried_again_and_one_that_is_refused_is_not(Fault fault, string error, bool isRepeated)
    {
        var heard = Listen();
        Studio.Faults.Add(Auth, fault);
        Session.Login(automatic: false);
        // After 9 seconds there is one error and no second attempt has ended. By 11 seconds the
        // repeated login has opened the session, but only if the first one got no proper answer.
        Play(9);
        Assert.Equal([error], heard);
        Play(2);
        Assert.Equal(isRepeated ? (SessionState.Opened, "1") : (SessionState.Closed, null), (Session.CurrentSessionState, Session.UserId));
    }

    /// <summary>
    /// The route gives the same answer each time. A demand to merge leads to one more login, and
    /// when that meets the same demand the client gives up instead of going round for ever.
    /// </summary>
    [Theory]
    [InlineData("""{"userId":"7"}""", "answerJson has not token field", 1)]
    [InlineData("""{"mergeRequired":true}""", "server requested merge, but nobody can provide it", 2)]
    public void An_answer_that_leads_nowhere_closes_the_session(string answer, string error, int logins)
    {
        var heard = Listen();
        Studio.Server.Routes.AddText("POST", Auth, _ => answer);
        Session.Login(automatic: false);
        Play(1);
        Assert.Equal([error], heard);
        Assert.Equal((SessionState.Closed, logins), (Session.CurrentSessionState, Studio.Calls(Auth).Count));
    }

    [Fact]
    public void A_refused_ping_renews_the_token_silently_and_a_logout_takes_it_away()
    {
        var heard = Listen();
        LogIn();
        lock (Studio.Server.Players) Studio.Server.Players.EndSessions();
        // The first ping is refused and renews the token without a second "in". The second one
        // succeeds, so two calls make one "ping" event.
        Play(2 * Ping + 3);
        Session.Logout();
        // This is long enough for another ping, so the count of 2 shows that logging out stops
        // them.
        Play(Ping + 2);
        Assert.Equal(["in", "ping", "out"], heard);
        Assert.Equal(2, Studio.Calls("/ping").Count);
        Assert.DoesNotContain("Authorization", NetworkRequestManager.getInstance().headers.Keys);
    }

    [Fact]
    public void Pings_go_on_when_the_clock_is_set_back()
    {
        LogIn();
        ((QuietClock)Game.Game.Devices.WallClock).Begin -= TimeSpan.FromHours(1);
        // A timer that compared wall clock times would now wait an hour longer.
        Play(Ping + 2);
        Assert.Single(Studio.Calls("/ping"));
    }

    [Fact]
    public void A_request_comes_through_after_a_tester_has_killed_the_session()
    {
        Services.Add(new SporadicApiSessionKiller());
        LogIn();
        Play(21);
        Assert.IsType<JSONClass>(Ask(Api<CommonKarmaConstantsServerApi>().GetKarmaParameters));
        // The first call goes out without a token and is repeated with one after a new login.
        Assert.Equal([false, true], Studio.Calls("/karma").Select(static call => call.Token != null));
    }

    /// <summary>
    /// The higher rank decides whose progress is kept, and on a tie the device's stays. The last
    /// row repeats the first with an answer lost on the way.
    /// </summary>
    [Theory]
    [InlineData(3, 5, "server", false)]
    [InlineData(5, 3, "device", false)]
    [InlineData(4, 4, "device", false)]
    [InlineData(3, 5, "server", true)]
    public void Two_devices_become_one_player_with_the_further_progress(int deviceRank, int serverRank, string kept, bool isAnswerLost)
    {
        var second = new MemoryStorage();
        Launch(account: "ann");
        var player = Progress("server", serverRank);
        Launch(second);
        Assert.NotEqual(player, Progress("device", deviceRank));

        // The second device already has a player of its own, so signing in to "ann" makes the two
        // players meet and forces a merge.
        Launch(second, "ann");
        var heard = Listen();
        var reloader = new Reloader();
        Services.Add<IProgressReloader>(reloader);
        if (isAnswerLost) Studio.Server.Heard += LoseTheMergedAnswer;
        Session.Login(automatic: false);
        Until(() => reloader.Runs > 0);
        Play(1);
        // The reload is held open here, and until it ends the session must neither open nor
        // announce a login.
        Assert.Equal(SessionState.WaitingForSync, Session.CurrentSessionState);
        Assert.DoesNotContain("in", heard);
        reloader.IsDone = true;
        Play(1);
        // The id is that of the first player even where the device's progress was kept, and the
        // reload ran once even if an answer was lost.
        Assert.Equal((SessionState.Opened, player, "in", 1), (Session.CurrentSessionState, Session.UserId, heard[^1], reloader.Runs));
        Studio.With(player, known => Assert.Equal(kept, (string?)known.Progress["from"]));

        void LoseTheMergedAnswer(StudioCall call)
        {
            if (call.Text.Contains("mergeDirection")) Studio.Faults.Add(Auth, Fault.AnswerLost);
        }
    }

    [Fact]
    public void The_statistics_of_the_server_reach_the_profile_with_the_login_and_on_request()
    {
        var controller = UserProfileController.Instance!;
        var profile = controller.UserProfile;
        LogIn();
        Studio.With(Session.UserId, static player => player.Record["statistics"] = JsonNode.Parse("""
            {"purchaseCnt":2,"purchaseSum":9.5,"lastPurchase":3,"showInterstitialAds":false,"geo":"NZ","purchases":[{"Product":"gems"},7]}
            """));
        Studio.Faults.Add("/mobile/user-info", Fault.ServerError);
        controller.ReloadServerInfo();
        // The first request fails and is repeated after about 20 seconds, so at 19 nothing has
        // arrived yet.
        Play(19);
        Assert.False(profile.IsPurchaser);
        Play(2);
        // 9.5 spent over 2 purchases makes 4.75. Banner ads are not mentioned in the answer and
        // keep their value, and the 7 among the purchases is passed over.
        Assert.Equal((4.75f, false, true), (profile.AverageOrderValue, profile.ShowInterstitialAds, profile.ShowBannerAds));
        Assert.Equal("gems", Assert.Single(profile.PurchaseModels).Product);
        Assert.Contains("\"NZ\"", Game.Game.Devices.Storage.Read(UserProfileProvider.FILE_NAME));

        LogIn();
        // This login comes too soon and is skipped with an empty answer, which must not wipe the
        // statistics.
        Session.Login(automatic: true);
        Assert.Equal(3, profile.LastPurchase);
        Studio.With(Session.UserId, static player => player.Part("statistics").Clear());
        LogIn();
        // Statistics that the server no longer has fall back to -1 and an empty list, but the last
        // known country stays.
        Assert.Equal((-1, "NZ", 0), (profile.LastPurchase, profile.Geo, profile.PurchaseModels.Count));
    }

    /// <summary>
    /// Logs in the current game and marks its player on the server with a rank and an origin, by
    /// which the test later sees whose progress survived.
    /// </summary>
    string? Progress(string from, int rank)
    {
        LogIn();
        Studio.With(Session.UserId, player => (player.Rank, player.Progress["from"]) = (rank, from));
        return Session.UserId;
    }

    sealed class Reloader : IProgressReloader
    {
        public int Runs;
        public bool IsDone;

        /// <summary>
        /// As an iterator it counts a run only when the routine is first advanced, and then waits a
        /// frame at a time until the test sets IsDone.
        /// </summary>
        public IEnumerator Reload()
        {
            Runs++;
            while (!IsDone) yield return null;
        }
    }
}
