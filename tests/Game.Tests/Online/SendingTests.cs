/*
 * Covers how changes leave a device: pace, batch size, repeats, and the answers or disk errors
 * that hold them back. The tests bring a phone in step with the server through the inherited
 * Visit, then make changes and move time on with Skip. What has left is judged by the PUT bodies
 * in Batches and by the coin total on the server. SmallBatches serves as the game parameters where
 * a batch must be full after two records.
 */
namespace Spindrift.Tests;

public sealed class SendingTests : SyncTest
{
    [Fact]
    public void Batches_leave_at_their_pace_until_the_log_is_empty()
    {
        Visit(Phone);
        Skip(30);
        Services.Add<IGameParameters>(new SmallBatches());
        List<bool> ends = [];
        Player.ModificationsSyncCompleted += ends.Add;
        var before = Batches().Count;
        for (var i = 0; i < 5; i++) Prefs.Set($"note{i}");
        Skip(30);
        // At 55 seconds only the first two notes have left. 6 more make 61 and free the second
        // batch, and the next waits of 30 bring the third, with the one note left over.
        Skip(25);
        Assert.Equal([2], Batches().Skip(before).Select(static batch => batch.Count));
        foreach (var seconds in new[] { 6, 30, 30 }) Skip(seconds);
        Assert.Equal([2, 2, 1], Batches().Skip(before).Select(static batch => batch.Count));
        Assert.Equal([true], ends);
    }

    [Theory]
    [InlineData("""{"received":2}""")]
    [InlineData("""{"received":"all"}""")]
    [InlineData("{}")]
    [InlineData("[1]")]
    public void A_batch_that_is_not_confirmed_comes_again_as_it_was_and_later_changes_wait_in_one_record(string answer)
    {
        Visit(Phone);
        var before = Batches().Count;
        AlwaysAnswer("PUT", _ => answer);
        for (var pass = 0; pass < 4; pass++)
        {
            // Only the first 5 gets into a batch. The three later ones add up to 15 in a record of
            // their own, because one that was sent must stay as it was. The launch in the third
            // pass shows that both outlive the game.
            Earn(5);
            if (pass == 2) Launch(Phone);
            Skip(30);
        }
        Assert.Single(Batches().Skip(before).Select(static batch => batch.ToJsonString()).Distinct());
        Assert.Equal(["5", "15"], Controller.Unsent.Select(static record => record.field_delta).Where(static delta => delta != ""));

        Studio.Replace();
        Visit(Phone);
        Assert.Equal((20, 20), (Coins, CoinsOnServer()));
    }

    [Fact]
    public void A_server_that_asks_for_rest_gets_ten_minutes()
    {
        Visit(Phone);
        var before = Batches().Count;
        AlwaysAnswer("PUT", static _ => """{"received":1,"sync_disabled":true}""");
        // 590 seconds into the rest the new coin still waits; 11 more make 601, just past ten
        // minutes, and the second batch goes.
        foreach (var (seconds, batches) in new[] { (30, 1), (590, 1), (11, 2) })
        {
            Earn(1);
            Skip(seconds);
            Assert.Equal(batches, Batches().Count - before);
        }
    }

    [Fact]
    public void Nothing_leaves_that_the_disk_has_refused()
    {
        var disk = new WatchedStorage(Phone);
        Visit(disk);
        Game.Expect("could not be saved");
        disk.IsFull = true;
        Earn(9);
        Skip(30);
        Skip(30);
        Assert.Equal(0, CoinsOnServer());
        disk.IsFull = false;
        SendAll();
        Assert.Equal(9, CoinsOnServer());
    }

    [Fact]
    public void The_server_takes_no_record_in_the_name_of_another_device()
    {
        Visit(Phone);
        var record = new ModificationInfo(UDModification.createUDModification(typeof(ResourceModel), Currency.Coins, "count", null, 5), 99);
        var api = BaseServerApiManager.Find<ModificationsSyncServerApi>()!;
        var request = api.SendModificationsToServerAsync($"[{record.ToJson("other")}]");
        // The request is an enumerator, so the test itself moves it on at each check until it
        // ends.
        Studio.Until(Game, () => !request.MoveNext());
        Assert.Equal((true, 0), (request.HasError, CoinsOnServer()));
    }

    sealed class SmallBatches : IGameParameters
    {
        public event Action? OnChanged { add { } remove { } }

        public bool IsLoaded => true;

        public bool GetBool(string block, string key, bool defaultValue) => defaultValue;

        public int GetInt(string block, string key, int defaultValue) => (block, key) == ("sync", "batchSize") ? 2 : defaultValue;

        public float GetFloat(string block, string key, float defaultValue) => defaultValue;

        public string GetString(string key, string defaultValue) => defaultValue;
    }
}
