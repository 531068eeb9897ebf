/*
 * Covers what the game sends out and takes in around support: report mails, the version check, the
 * permission to sync, and records stored with their type. Most tests launch or start the game
 * through the inherited helpers and then look at files, at what Machine was asked to open, or at
 * the lobby. Failures that the game reports in its log are announced with Expect before the call
 * that causes them. Offers and Note are minimal implementations that feed the last two tests.
 */
using System.Text;
using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class SupportTests : LaunchedTest
{
    [Fact]
    public void A_problem_report_is_a_draft_with_the_save_as_it_is_now_and_the_logs_numbered_anew()
    {
        Launch();
        foreach (var name in (string[])["log.txt", "log3.txt", "network_logs.txt"]) Files.Write(name, $"in {name}");
        // The coins are added without saving, so the report can contain 43210 only if it takes the
        // current state and not the last save.
        Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Coins, 43210, save: false);
        new DebugBugReportButton().OnClick();

        var path = Assert.Single(Machine.Opened);
        Assert.Contains("bug-report2026-03-02-12-00-", path);
        var parts = FileUtils.Instance.ReadAllText(path).Split("--next-part");
        Assert.StartsWith("X-Unsent: 1\r\nTo: support@spindrift.example\r\n", parts[0]);
        Assert.Contains($"Subject: Spindrift - ({DeviceIDHelper.Get()}) BugReport\r\n", parts[0]);
        Assert.EndsWith("Фокус-группа : 1", Content(parts[1]));
        Assert.Contains("43210", Attached("ud.json"));
        // The logs are numbered without gaps, so log3.txt travels as log1.txt, while
        // network_logs.txt keeps its name.
        Assert.Equal(["in log.txt", "in log3.txt", "in network_logs.txt"],
            [Attached("log.txt"), Attached("log1.txt"), Attached("network_logs.txt")]);

        string Attached(string name) => Content(parts.Single(part => part.Contains($"filename=\"{name}\"")));

        // The content follows the first blank line after a part's headers. FromBase64String skips
        // white space, so wrapped lines and the trailing break do no harm.
        static string Content(string part) => Encoding.UTF8.GetString(Convert.FromBase64String(part.Split("\r\n\r\n")[1]));
    }

    /// <summary>
    /// The three ways lead to the game's own folder, to its parent, and by a detour back to its own
    /// folder. None lies below it, so each must be refused.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("saves/..")]
    public void No_folder_but_one_below_the_games_own_is_emptied_for_a_mail(string way)
    {
        _game = TestGame.Start(new Devices { Storage = Files });
        Files.Write("ud.json", "{}");
        // Two refusals are expected, one from CopyFiles and one from SendEMail.
        _game.Expect("does not lie below", 2);
        var folder = Path.Combine(Machine.WritableFolder, way);
        EMailHelper.CopyFiles(folder);
        EMailHelper.SendEMail("a@b.example", "", "", folder);
        Assert.Equal(["ud.json"], Files.Names());
        Assert.Empty(Machine.Opened);
    }

    [Fact]
    public void A_subject_adds_no_header_and_a_second_mail_does_not_carry_the_first()
    {
        _game = TestGame.Start(new Devices { Storage = Files });
        // The subject contains a line break followed by a header name, which must not show up as
        // such in the draft. The second round finds the first draft already written and must not
        // attach it.
        for (var i = 0; i < 2; i++) EMailHelper.SendEMail("a@b.example", "Hi\r\nBcc: c@d.example", "", "");
        var draft = FileUtils.Instance.ReadAllText(Machine.Opened[1]);
        Assert.DoesNotContain("Bcc:", draft);
        Assert.DoesNotContain(EMailHelper.DraftName, draft);
    }

    [Theory]
    [InlineData("""{"version":"1.4.10","message":{"English":"New!"}}""", true, null)]
    [InlineData("""{"version":"1.4.2.0"}""", true, null)]
    [InlineData("""{"version":"1.4.2"}""", false, null)]
    [InlineData("""{"message":{}}""", false, "json doesnt have version field")]
    [InlineData("""{"version":"soon"}""", false, "Version string")]
    [InlineData("", false, "Failed to parse answer")]
    public void The_lobby_of_an_online_build_checks_the_version_and_is_ready_to_check_again(string file, bool isOld, string? error)
    {
        using var studio = new TestStudio();
        studio.Publish(UpdateChecker.ANDROID_VERSION_JSON_NAME, Encoding.UTF8.GetBytes(file));
        using var game = studio.Start();
        if (error != null) game.Expect(error, 1);
        // A damaged answer is reported twice, once with its particular cause and once for the file
        // as a whole.
        if (error != null) game.Expect("android_version.json is damaged", 1);
        studio.Load(game, new SpindriftApp
        {
            Scene = LobbyContext.Name, Loaded = static () => Resolver.Need<UpdateChecker>().appVersion = "1.4.2",
        });
        var checker = Resolver.Need<UpdateChecker>();
        studio.Until(game, () => checker.State == UpdateChecker.CheckerState.idle);
        studio.Play(game, 0.5f);
        Assert.Equal(isOld, SettingsRows.Rows.Single(static row => row.Key == "update_now").IsShown!());
        Assert.Equal(file.Contains("New!"), Find.All<Label>().Exists(static label => label.Text == "New!"));

        // An aborted check has to return to idle as well, or no further check could begin.
        checker.StartChecking();
        checker.AbortChecking();
        studio.Until(game, () => checker.State == UpdateChecker.CheckerState.idle);
    }

    [Fact]
    public void News_from_the_server_wait_for_offers_and_new_prices_for_popups()
    {
        Launch();
        var (allowance, offers) = (Resolver.Need<IServerSyncAllowanceContainer>(), new Offers());
        Assert.True(allowance.IsServerSyncAllowed && OperationAllowanceContainer.IsProductsUpdateAllowed);
        Services.Add<IOfferDisplays>(offers);
        Popups.Open<MessagePopup>();
        // Both permissions have to be gone: the one active offer holds back the sync, and the open
        // popup holds back the products.
        Assert.False(allowance.IsServerSyncAllowed || OperationAllowanceContainer.IsProductsUpdateAllowed);
    }

    /// <summary>
    /// The type is stored under its reflection name, with a plus sign before the nested class, so
    /// renaming Note or this class breaks these rows. The last row is refused by Note itself, whose
    /// InitFromJson returns false for empty text, and so no error is logged.
    /// </summary>
    [Theory]
    [InlineData("""{"type":"Spindrift.Tests.SupportTests+Note"}""", "Json field is missing data")]
    [InlineData("""{"type":"No.Such","data":1}""", "Failed to get type No.Such")]
    [InlineData("""{"type":"Spindrift.Engine.Label","data":1}""", "derived types are not supported")]
    [InlineData("""{"type":"System.Text.StringBuilder","data":1}""", "is not assignable to IJsonParsable")]
    [InlineData("""{"type":"Spindrift.Core.IJsonParsable","data":1}""", "Failed to create instance of")]
    [InlineData("""{"type":"Spindrift.Tests.SupportTests+Note","data":""}""", null)]
    public void A_record_comes_back_as_its_type_and_nothing_else_is_made(string bad, string? error)
    {
        _game = TestGame.Start();
        var text = JsonParsableUtility.ToJson(new Note { Text = "hello" }).ToString();
        Assert.Equal("hello", Assert.IsType<Note>(JsonParsableUtility.FromJson(JSON.Parse(text))).Text);
        if (error != null) _game.Expect(error, 1);
        // Whatever the cause, the caller gets null and no exception.
        Assert.Null(JsonParsableUtility.FromJson(JSON.Parse(bad)));
    }

    sealed class Offers : IOfferDisplays
    {
        public int ActiveDisplaysCount => 1;
    }

    sealed class Note : IJsonParsable
    {
        public string Text = "";

        public JSONNode ClassDataToJson() => Text;

        /// <summary>
        /// The text is assigned before it is judged, so the false for empty text is the only sign
        /// of failure.
        /// </summary>
        public bool InitFromJson(JSONNode node) => (Text = node.Value) != "";
    }
}
