/*
 * Establishes which source of a parameters document counts: the package, the copy kept on the
 * device, the server, or the defaults in code. A test typically packs and publishes texts that
 * differ in "from", launches once or more on the same Device, and reads From, Told and
 * Studio.Calls. Faults make the server fail in a chosen way. Told starts empty at each launch, so
 * it shows the events of the last one alone. The later tests cover overrides by focus group and
 * the manager that maps types to sources.
 */
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class SourceTests : DocumentTest
{
    public SourceTests() => Pack(Document("package"));

    [Fact]
    public void Offline_the_package_counts_at_once_and_nobody_is_asked()
    {
        Assert.True(Launch(isOnline: false, hasRemote: true) < 0.2);
        Assert.True(Resolver.Need<IRemoteConfig>().Initialized.Value);
        // The version stays the same, yet offline the text now in the package must win over what
        // the first launch left behind.
        Pack(Document("newer package"));
        Launch(isOnline: false, hasRemote: true);
        Play(20);
        Assert.Equal(["newer package"], Told);
        Assert.Empty(Studio.Calls());
    }

    [Fact]
    public void The_servers_document_counts_and_stays_until_the_package_has_a_higher_version()
    {
        // The byte order mark in front must not make the document unreadable.
        Publish("\uFEFF" + Document("server"));
        Assert.True(Launch() < 0.5);
        Assert.Equal(["server"], Told);
        Assert.Equal("POST", Assert.Single(Studio.Calls()).Verb);

        // From here on the server is of no help, so the next launches show what the device kept.
        // With the same version that is the server's document, and with version 2 the package
        // replaces it.
        Studio.Faults.Add("/", Fault.NotFound, Faults.Always);
        Launch();
        Assert.Equal(["server"], Told);
        Launch(version: 2);
        Assert.Equal(["package"], Told);
        Assert.Equal((2, Document("package")), (FileUtils.GetFileVersion(Name), Device.Read(Name)));
    }

    [Theory]
    [InlineData(Fault.Cut, null)]
    [InlineData(Fault.WrongByte, null)]
    [InlineData(Fault.NotFound, null)]
    [InlineData(Fault.AnswerLost, null)]
    [InlineData(Fault.Stall, null)]
    [InlineData(Fault.NoJson, "Unable to parse")]
    [InlineData(Fault.ErrorObject, "Unable to parse")]
    public void A_bad_answer_replaces_nothing_and_does_not_stop_the_start(Fault fault, string? error)
    {
        Publish(Document("server"));
        Launch();
        // A wrong byte within this long name still leaves valid JSON, so parsing alone could not
        // tell that the answer was damaged.
        Publish(Document("a name so long that the middle of the document lies in it"));
        Studio.Faults.Add("/", fault);
        // A server that stalls holds up the start for Patience seconds and no longer. The other
        // faults must cost next to nothing.
        var wait = fault == Fault.Stall ? FileServerJsonParameters.Patience : 0;
        Assert.InRange(Launch(error: error), wait, wait + 0.5);
        Assert.Equal(["server"], Told);
        Assert.Equal(Document("server"), Device.Read(Name));
    }

    /// <summary>
    /// Nothing at all, a document cut short, and valid JSON that is a list where an object is
    /// needed.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"from":"server","more":{"a":1""")]
    [InlineData("""["from"]""")]
    public void A_document_that_is_bad_on_the_server_is_refused_at_once(string text)
    {
        Publish(text);
        Assert.True(Launch(error: "Unable to parse") < 0.5);
        Assert.Equal(Document("package"), Device.Read(Name));
    }

    [Fact]
    public void A_late_document_is_asked_for_every_minute_and_comes_without_an_event()
    {
        Publish(Document("server"));
        Studio.Faults.Add("/", Fault.ServerError, times: 2);
        Assert.True(Launch() < 0.5);
        // The request at the start and the one a minute later both fail, which makes two calls by
        // now.
        Play(110);
        Assert.Equal((2, "package"), (Studio.Calls().Count, From));
        // The third request succeeds and ends the asking: 190 seconds have passed and a fourth
        // would have been due by then. The new values are readable, but no event tells of them.
        Play(80);
        Assert.Equal((3, "server"), (Studio.Calls().Count, From));
        Assert.Equal(["package"], Told);
    }

    [Fact]
    public void A_kill_at_any_moment_leaves_a_whole_document()
    {
        var kills = new Kills(afterEveryOperation: true);
        Device = kills.Storage;
        Publish(Document("first"));
        Launch();
        Publish(Document("second"));
        Launch();
        // Ends the second game, so that its work on the storage is over before the moments are
        // looked at.
        Begin(isOnline: true);
        Studio.Faults.Add("/", Fault.NotFound, Faults.Always);
        List<string> found = [];
        kills.LookAtEach((files, _) =>
        {
            // Starts from the files as they stood at that moment. With the server gone, From tells
            // which document they held.
            Device = files;
            Launch();
            found.Add(From);
        });
        // Distinct keeps the order of first appearance, so the three must turn up in the order
        // they were written. "code" among them would mean that a kill had left no usable document.
        Assert.Equal(["package", "first", "second"], found.Distinct());
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"from":"ser""")]
    public void A_damaged_copy_gives_way_to_the_package(string damaged)
    {
        // Puts a good copy of the package's document on the device, which is then overwritten with
        // a damaged one.
        Launch();
        Device.Write(Name, damaged);
        Launch(error: $"Loaded {Name} is");
        Assert.Equal(("package", Document("package")), (From, Device.Read(Name)));
    }

    [Fact]
    public void Without_any_document_the_defaults_count_until_the_server_has_one()
    {
        Pack("<html>");
        Launch(isOnline: false, error: Name);
        // "code" is the default that From passes to GetString, so it shows that the launch ended
        // loaded but with an empty document.
        Assert.Equal(["code"], Told);
        Publish(Document("server"));
        Launch(error: Name);
        Assert.Equal(["server"], Told);
    }

    [Fact]
    public void A_full_disk_does_not_hide_the_package()
    {
        Begin(isOnline: false);
        // Fails each storage operation that mentions the document's name, so no copy can be made
        // and the text must be taken from the package directly.
        Device = new WatchedStorage { Before = static what => _ = what.Contains(Name) ? throw new IOException("Full") : "" };
        Launch(isOnline: false, error: "Failed to copy");
        Assert.Equal(["package"], Told);
    }

    /// <summary>
    /// "#" separates the steps of a path, and objects missing on the way are made, as group 2 shows
    /// with 7. In group 4 "more#b#x" leads through a number: the value before it stays, and the one
    /// after it is not applied, hence 8 and 0. A path that leads out of the folder and a null
    /// change nothing.
    /// </summary>
    [Theory]
    [InlineData("1", "1 2 0")]
    [InlineData("2", "5 2 7")]
    [InlineData("3", "1 6 0")]
    [InlineData("4", "8 2 0")]
    [InlineData("5", "1 2 0")]
    [InlineData("6", "1 2 0")]
    public void A_focus_group_has_its_own_values(string group, string expected)
    {
        Publish("""
            {"more":{"a":1,"b":2}, "overrides":{
                "2":{"more#a":5,"new#deep#c":7}, "3":"third.json", "4":{"more#a":8,"more#b#x":1,"new#deep#c":7},
                "5":"../third.json", "6":null}}
            """);
        Publish("""{"more#b":6, "overrides":{"3":"third.json"}}""", "third.json");
        MoveTo(group);
        Launch();
        var data = Parameters.Data;
        Assert.Equal(expected, $"{data["more"].GetInt("a", 0)} {data["more"].GetInt("b", 0)} {data["new"]["deep"].GetInt("c", 0)}");
        // Group 3 needs one more call for its file. The overrides inside that file are not
        // followed, and the path of group 5 is never asked for.
        Assert.Equal(group == "3" ? 2 : 1, Studio.Calls().Count);
    }

    [Fact]
    public void A_file_of_overrides_never_takes_the_place_of_the_players_own()
    {
        // A file of the player's that happens to have the name the server uses for its overrides.
        // Both must be readable afterwards, each with its own content.
        Device.Write("ud.json", "mine");
        Publish("""{"from":"server","overrides":{"1":"ud.json"}}""");
        Publish("""{"from":"override"}""", "ud.json");
        Launch();
        Assert.Equal(("override", "mine"), (From, Device.Read("ud.json")));
    }

    [Fact]
    public void Of_groups_that_follow_each_other_only_the_last_is_announced()
    {
        Publish("""{"from":"one","overrides":{"2":{"from":"two"},"3":{"from":"three"},"4":{"from":"four"}}}""");
        Launch();
        Studio.Faults.Add("/", Fault.Stall);
        MoveTo("2");
        // Waits until the reload for group 2 hangs at the server, so the next two changes arrive
        // in the middle of it.
        Until(() => Studio.Faults.IsHolding);
        Play(4);
        MoveTo("3");
        MoveTo("4");
        Assert.False(Parameters.IsLoaded);
        Studio.Faults.Heal();
        Play(10);
        // Groups 2 and 3 were overtaken before their documents were ready, so listeners hear of
        // group 4 alone.
        Assert.Equal(["one", "four"], Told);
    }

    [Fact]
    public void An_unknown_type_has_the_default_source_and_a_double_one_is_refused()
    {
        Begin(isOnline: false);
        var settings = new ServerJsonParametersManagerSettings
        {
            defautType = "parameters", focusGroupProvider = this, factory = new ServerJsonParametersFactory(),
        };
        ServerJsonParametersSettings off = new() { type = "parameters", filename = Name, isActive = false },
            ads = new() { type = "ads", filename = Name };
        var manager = new ServerJsonParametersManager(settings, [off, ads]);
        // An unknown or null type falls back to the default type. That one is switched off here,
        // so all three lookups give the empty source.
        Assert.All([manager["parameters"], manager["other"], manager[null]], static one => Assert.IsType<EmptyServerJsonParameters>(one));
        Until(() => manager.IsLoaded);
        Assert.Equal("package", manager["ads"].Data["from"]);
        Assert.Throws<ArgumentException>(() => new ServerJsonParametersManager(settings, [ads, ads]));
    }
}
