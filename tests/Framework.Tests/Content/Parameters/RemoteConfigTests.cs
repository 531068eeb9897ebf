/*
 * Follows remote config values from the server's file into a loaded document, and covers the two
 * clients behind that: StudioRemoteConfig, which fetches, and FirebaseProvider, which holds events
 * back until Firebase is ready. The same text is packed and published, so the document itself
 * reads "document" from either source and a different value must come from a remote key. Tests
 * that look at patches publish the remote file before Launch, then let game time pass so that
 * looks and reloads can happen.
 */
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class RemoteConfigTests : DocumentTest
{
    const string Remote = StudioRemoteConfig.FileName;

    public RemoteConfigTests()
    {
        const string Text = """{"from":"document","a":{"count":1,"on":true,"size":2,"off":false,"list":[1]}}""";
        Pack(Text);
        Publish(Text);
    }

    [Fact]
    public void Remote_keys_patch_a_document_and_those_that_do_not_fit_are_passed_over()
    {
        // A key names the document, then the path in it, split by "__". Refused are a text for a
        // number or a truth value, anything for a list or an object, a path through a missing or
        // plain value, an empty path and another document's key. What fits is stored as text, so 7
        // becomes "7", and a new key may join an object that exists.
        Publish("""
            {"parameters__a__size":"big", "parameters__a__off":"perhaps", "parameters__a__list":"3", "parameters__no__such":"1",
             "parameters__from__x":"1", "parameters__a":"1", "parameters__":"1", "ads__from":"ads",
             "parameters__a__count":7, "parameters__a__on":"false", "parameters__a__new":"word"}
            """, Remote);
        Launch(hasRemote: true);
        Play(2);
        Assert.Equal(
            """{"from":"document","a":{"count":"7","on":"false","size":2,"off":false,"list":[1],"new":"word"}}""",
            Parameters.Data.ToString().Replace(" ", ""));
    }

    [Fact]
    public void A_change_while_the_game_runs_reloads_the_document_that_it_is_about()
    {
        Publish("{}", Remote);
        Launch(hasRemote: true);
        Game.Expect($"{Remote} is damaged", 1);
        // The first config changes "from". The second adds a key that is not about this document,
        // and the third is damaged and leaves the earlier keys in force, so neither brings an
        // event. The empty one takes the patch away again.
        foreach (var config in new[] { """{"parameters__from":"remote"}""", """{"parameters__from":"remote","x":1}""", "{\"cut", "{}" })
        {
            Publish(config, Remote);
            // Long enough for one look at the server and the delayed reload after it.
            Play(StudioRemoteConfig.LookEvery + RemoteConfigPatcher.ReloadDelay + 1);
        }
        Assert.Equal(["document", "remote", "document"], Told);
    }

    [Fact]
    public void After_a_failed_fetch_there_are_no_keys_until_the_server_is_back()
    {
        Publish("""{"parameters__from":"remote"}""", Remote);
        Studio.Faults.Add("/" + Remote, Fault.NoJson);
        Launch(hasRemote: true, error: Remote);
        var remote = Resolver.Need<IRemoteConfig>();
        // Initialized turns true after a failed fetch too, so code that waits for it is not stuck.
        Until(() => remote.Initialized.Value);
        Assert.Equal((0, "none", "document"), (remote.Keys.Count, remote.GetValue("parameters__from", "none"), From));
        Play(StudioRemoteConfig.LookEvery + RemoteConfigPatcher.ReloadDelay + 1);
        Assert.Equal("remote", From);
    }

    [Fact]
    public void Fetched_values_count_once_activated_and_outlast_the_launch()
    {
        Publish("""{"gems":12}""", Remote);
        Begin(isOnline: true);
        var client = new StudioRemoteConfig();
        _ = client.SetDefaultsAsync(new Dictionary<string, object> { ["gems"] = 3, ["ads"] = true });
        var fetch = client.FetchAsync(TimeSpan.FromHours(12));
        Until(() => fetch.IsCompleted);
        // The fetch has brought 12, but until ActivateAsync runs the default 3 still counts.
        Assert.Equal((3, ValueSource.DefaultValue), (client.GetValue("gems").LongValue, client.GetValue("gems").Source));
        _ = client.ActivateAsync();
        Assert.Equal((12, true), (client.GetValue("gems").LongValue, client.AllValues["ads"].BooleanValue));

        Begin(isOnline: true);
        client = new StudioRemoteConfig();
        // The values of the last launch are still fresher than twelve hours, so the fetch
        // completes at once without a second call, and 12 is there without another activation.
        Assert.True(client.FetchAsync(TimeSpan.FromHours(12)).IsCompletedSuccessfully);
        Assert.Equal((12, 1), (client.GetValue("gems").LongValue, Studio.Calls().Count));
    }

    [Fact]
    public void Events_wait_for_Firebase_in_order_and_not_without_end()
    {
        Begin(isOnline: false);
        var (provider, heard) = (FirebaseProvider.Instance, new Heard());
        provider.SetUserProperty("fg", "2");
        for (var i = 0; i < 1000; i++) provider.LogEvent($"early {i}");
        provider.OnDependenciesReady(heard);
        provider.LogEvent("late");
        // The queue takes MostWaiting entries, the property among them, and drops what comes
        // after, so the earliest survive. The one entry more is "late", which is passed straight
        // on because the receiver is there by then.
        Assert.Equal((FirebaseProvider.MostWaiting + 1, "fg=2", "early 0", "late"), (heard.Count, heard[0], heard[1], heard[^1]));
    }

    /// <summary>
    /// Keeps both kinds of call in one list, so their order relative to each other can be checked.
    /// </summary>
    sealed class Heard : List<string>, FirebaseProvider.IReceiver
    {
        public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters) => Add(name);

        public void SetUserProperty(string name, string value) => Add($"{name}={value}");
    }
}
