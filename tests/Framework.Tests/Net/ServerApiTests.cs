/*
 * Sends requests through the client's server APIs to the test server and checks that each ends in
 * one answer or one error, whatever happens on the way. Ask, from the base class, returns either a
 * JSONNode or a ServerApiError, and the tests tell success from failure by that type. Launch swaps
 * the game and its storage while Studio stays, which is how several players and devices meet in
 * one test. Tests that need a session call LogIn after each Launch.
 */
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class ServerApiTests : OnlineTest
{
    const string Info = "/mobile/user-info";

    static UserInteractionServerApi Account => Api<UserInteractionServerApi>();

    static ServerSidePrefs Prefs => D.I<ServerSidePrefs>()!;

    object AskInfo(float timeout = -1) => Ask((ok, fail) => Account.GetUserInfoFromServer(ok, fail, timeout));

    T Await<T>(AsyncServerRequest<T> request) where T : class
    {
        // A request that has not run yet already reports an error, so HasError says nothing about
        // failure until the routine is done.
        Assert.True(request.HasError);
        var routine = CoroutineRunner.ImmortalInstance!.Run(request);
        Until(() => routine.IsDone);
        Assert.Null(request.Error);
        return request.Response!;
    }

    [Theory]
    [InlineData(Fault.Teapot, "type:\ndescription:I'm a teapot")]
    [InlineData(Fault.ServerError, "type:\ndescription:network error")]
    [InlineData(Fault.NotFound, "type:HTTP/1.1 404 Not Found\ndescription:{")]
    [InlineData(Fault.ErrorObject, "type:fault\ndescription:ErrorObject")]
    [InlineData(Fault.NoJson, "description:answer is not json")]
    [InlineData(Fault.Cut, "description:{\"purchaseCnt")]
    [InlineData(Fault.Silence, "type:Request aborted")]
    public void Whatever_the_server_does_wrong_is_one_failure(Fault fault, string told)
    {
        LogIn();
        // The abort is also logged, so that message has to be announced before the request goes
        // out.
        if (fault == Fault.Silence) Game.Expect("Aborting request due to timeout, downloaded 0");
        Studio.Faults.Add(Info, fault);
        Assert.Contains(told, Assert.IsType<ServerApiError>(AskInfo()).ToString());
    }

    /// <summary>
    /// A null error means success, since the cast turns a JSON answer into null. An array is a
    /// valid answer and so is an "error" field that is null, while a missing closing brace or
    /// braces inside other text are not.
    /// </summary>
    [Theory]
    [InlineData("{}", null)]
    [InlineData("[1,2]", null)]
    [InlineData("[1,2", "answer is not json")]
    [InlineData("{\"error\":null}", null)]
    [InlineData("", "answer is null or empty string")]
    [InlineData("{\"coins\":[1,2]", "answer is not json")]
    [InlineData("<style>p { color: red }</style>", "answer is not json")]
    public void Only_a_whole_document_is_an_answer(string text, string? error) =>
        Assert.Equal(error, (Ask((ok, fail) => BaseServerApi.ProcessAnswer(text, ok, fail)) as ServerApiError)?.Description);

    [Theory]
    [InlineData(10)]
    [InlineData(60)]
    public void A_wait_for_the_session_ends_at_its_limit(float limit)
    {
        // No login can succeed, so the request waits for a session until its own limit runs out.
        Studio.Faults.Add("/mobile/auth", Fault.ErrorObject, Faults.Always);
        Assert.Equal("timeout", Assert.IsType<ServerApiError>(AskInfo(limit)).Type);
        Assert.InRange(Time.Real, limit, limit + 2);
        // Within 10 seconds nothing may reach the server. Within 60 there is one call, so the
        // waiting request itself is not sent without a session.
        Assert.Equal(limit > 45 ? 1 : 0, Studio.Calls().Count);
    }

    [Fact]
    public void A_request_that_is_refused_for_its_token_comes_through_after_a_new_login_without_hammering()
    {
        LogIn();
        // The restart makes the server refuse the token that the client still holds.
        Studio.Server.Stop();
        Studio.Server.Start();
        Assert.Equal(Session.UserId, Assert.IsType<JSONClass>(AskInfo())["userId"].Value);
        Assert.Equal(2, Studio.Calls("/mobile/auth").Count);
        // At least one refused and one accepted call are needed. The upper bound catches a client
        // that repeats the request without pause while it logs in.
        Assert.InRange(Studio.Calls(Info).Count, 2, 12);
    }

    [Fact]
    public void Two_players_find_each_other_become_friends_and_send_requests()
    {
        var first = new MemoryStorage();
        Launch(first);
        LogIn();
        var changes = 0;
        Account.UserInfoChanged += () => changes++;
        Ask((ok, fail) => Account.ChangeUserInfo(ok, fail, new JSONClass { ["name"] = "Ann & Ü" }));
        Prefs.SetValueToString("goldenTicket", true);
        Play();
        Assert.Equal(1, changes);

        // Without the first device's storage this login makes a second player, who gets id 2.
        Launch();
        LogIn();
        var found = Await(Account.FindUserAsync("1", ["goldenTicket"]));
        Assert.Equal(("Ann & Ü", "True"), (found["name"].Value, found["prefs"]["goldenTicket"].Value));
        // Nobody has id 9, so it is left out and two users come back.
        Assert.Equal(2, ((JSONNode)Ask((ok, fail) => Account.GetUsersInfo(ok, fail, new() { ids = [1, 2, 9] })))["users"].Count);
        Assert.Equal([1], Await(Api<CommonFriendsServerApi>().AddFriendAsync(1, referral: true)).outcoming);
        Assert.Equal("""{"id":"1","referral":true}""", Studio.Calls("/friends")[0].Data.ToJsonString());
        // The three requests get the ids 1, 2 and 3, so removing 1 and 3 later leaves 2.
        Ask((ok, fail) => Api<ISocialRequestModelProviderServerApi>().CreateSocialRequests("""[{"to":1},{"to":1},{"to":1}]""", ok, fail));

        Launch(first);
        LogIn();
        // The second player has already asked, so adding them back makes a friendship at once and
        // not another outgoing request.
        Assert.Equal([2], Await(Api<CommonFriendsServerApi>().AddFriendAsync(2, referral: false)).friends);
        Assert.Empty(Await(Api<CommonFriendsServerApi>().RemoveFriendsAsync(2)).incoming);
        Ask((ok, fail) => Api<ISocialRequestModelProviderServerApi>().RemoveSocialRequests([1, 3], ok, fail));
        var left = (JSONNode)Ask(Api<ISocialRequestModelProviderServerApi>().GetAllSocialRequests);
        Assert.Equal(2, Assert.Single(left["requests"].Childs)["id"].AsInt);
    }

    [Fact]
    public void The_server_knows_the_routes_of_all_clients()
    {
        LogIn();
        var storage = new ServerStorageApi(Studio.Server.Url, new GroupThree());
        // The level has to exist before LoadLvl asks for it. Players is shared with the server,
        // hence the lock.
        lock (Studio.Server.Players) Studio.Server.Players.Shared("levels")["7"] = new System.Text.Json.Nodes.JsonObject();
        Action<Action<JSONNode>, Action<ServerApiError>>[] requests =
        [
            (ok, fail) => storage.LoadLvl(7, ok, fail),
            storage.LoadAllModels,
            (ok, fail) => storage.StoreUserId("me", ok, fail),
            Api<CommonKarmaConstantsServerApi>().GetKarmaParameters,
            Api<ChooseFocusGroupServerApi>().ChooseFocusGroup,
            (ok, _) => Api<NotificationServerApi>().GetStatus(ok),
            (ok, fail) => Api<IUserDataSyncServerApi>().SyncAllUserData("{}", ok, fail),
            (ok, fail) => Api<IUpdateFileApi>().DownloadMetafile("data/gems.json", ok, fail),
            (ok, fail) => Account.GetUserGDPRInfoFromServer(ok, fail, 0),
            (ok, fail) => Account.DeleteUserProgressFromServer(ok, fail, 0),
            (ok, fail) => Account.DeleteUserInfoFromServer(ok, fail, 0),
        ];
        // The requests run one after another. An error would arrive as ServerApiError and fail the
        // type check.
        Assert.All(requests, request => Assert.IsType<JSONClass>(Ask(request)));
        Assert.EndsWith("/webgl/level?id=7&focus_group_id=3", Studio.Calls("/webgl/level")[0].Url);
    }

    [Fact]
    public void Preferences_of_two_devices_meet_on_the_server_through_lost_answers_and_relaunches()
    {
        MemoryStorage phone = new(), desk = new();
        Launch(desk, "ann");
        // The desk has not logged in, so both values stay on the device until its next launch.
        Prefs.SetValueToString("desk", 1);
        Prefs.SetValueToString("both", "desk");
        Play(1);
        Assert.False(Prefs.IsInited);

        Launch(phone, "ann");
        LogIn();
        // The server handles these calls but the client never hears so, and it has to send its
        // changes again until an answer arrives.
        Studio.Faults.Add("/mobile/user-persistent-prefs", Fault.AnswerLost, times: 2);
        Prefs.SetValueToString("phone", 2);
        Prefs.SetValueToString("both", "phone");
        Until(() => !Prefs.HasUnsent);

        Studio.Replace();
        Launch(desk);
        LogIn();
        Until(() => !Prefs.HasUnsent);
        Launch(phone);
        LogIn();
        // "both" was set on the desk first and on the phone later, yet the desk's value wins
        // because it reached the server last.
        Assert.Equal(
            (true, 1, 2, "desk"), (Prefs.IsInited, Prefs.GetInt("desk", 0), Prefs.GetInt("phone", 0), Prefs.GetString("both", "")));
    }

    sealed class GroupThree : ServerStorageApi.IFocusGroupProvider
    {
        public int GetCurrentFocusGroup() => 3;
    }
}
