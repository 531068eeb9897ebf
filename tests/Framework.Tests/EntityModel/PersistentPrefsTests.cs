namespace Spindrift.Tests;

public class PersistentPrefsTests
{
    readonly MemoryStorage _files = new();

    [Theory]
    [InlineData("plain")]
    [InlineData("null")]
    [InlineData("'quoted'")]
    [InlineData(" { \"a\": [1, \"\\n\"] } // no comment ")]
    [InlineData("\0\u0001\r\n\t Ёж 🎈")]
    public void Any_text_is_there_again_at_the_next_start(string text)
    {
        using (var home = new Household(_files))
        {
            Assert.Equal(("", -1, false), (home.Prefs.Get("key"), home.Prefs.GetInt("key"), home.Prefs.HasKey("key")));
            home.Prefs.Set("key", text);
            home.Prefs.Set("key", text);
            Assert.Single(home.Logged);
        }
        // The second start writes the file again from what it has read.
        using (var second = new Household(_files)) second.Prefs.SetInt("other", 7);
        using var later = new Household(_files);
        Assert.Equal((text, 7), (later.Prefs.Get("key"), later.Prefs.GetInt("other")));
    }

    [Fact]
    public void The_player_can_write_on_a_clock_that_went_back_but_old_news_from_the_server_loses()
    {
        using var home = new Household(_files);
        home.Prefs.Set("key", "first");
        home.Now -= 100;
        home.Prefs.Set("key", "second");
        foreach (var (name, time) in new[] { ("key", Household.Morning - 1), ("new", 5) })
        {
            var news = UDModification.createStringUDModification(typeof(PersistentPrefModel), null, name, "data", "theirs");
            (news.applyTime, news.doNotSync) = (time, true);
            home.News.Add(news);
        }
        home.Player.DoModificationsSyncFromServer(fullReload: false);
        home.Settle();
        Assert.Equal(("second", "theirs"), (home.Prefs.Get("key"), home.Prefs.Get("new")));
        Assert.Contains("second", _files["ud.json"]);
        Assert.Equal(["key data first", "key data second"], home.Logged);
    }

    [Fact]
    public void Behind_the_lock_the_last_write_wins()
    {
        using var home = new Household();
        home.Prefs.Set("back", "A");
        home.Prefs.IsLocked = true;
        home.Prefs.Set("back", "B");
        Assert.Equal("B", home.Prefs.Get("back"));
        home.Prefs.Set("back", "A");
        home.Prefs.Set("forced", "early");
        home.Prefs.Set("forced", "late", force: true);
        Assert.Equal(["back data A", "forced data late"], home.Logged);
        home.Prefs.IsLocked = false;
        Assert.Equal(("A", "late"), (home.Prefs.Get("back"), home.Prefs.Get("forced")));
    }

    [Fact]
    public void A_state_that_was_made_too_early_still_finds_what_is_stored()
    {
        using (var first = new Household(_files))
        {
            var state = new PersistentJsonData(first.Prefs, "state");
            state.Set("wins", 3);
            state.GetList<int>("days")!.Value = [1, 2];
            state.GetList<int>("days")!.Value = [1, 2];
            Assert.Equal(2, first.Logged.Count);
        }
        using var home = new Household(_files, before: _ => { });
        Assert.Null(home.Prefs.Get("state"));
        var early = new PersistentJsonData(home.Prefs, "state");
        var wins = early.Get<int>("wins")!;
        Assert.True(home.Load());
        wins.Value++;
        var read = new PersistentJsonData(home.Prefs, "state");
        Assert.Equal(4, read.Get<int>("wins")!.Value);
        Assert.Equal([1, 2], read.GetList<int>("days")!.Value);
        Assert.Null(read.Get<string>("wins"));
    }

    [Theory]
    [InlineData("[1]")]
    [InlineData("{ \"wins\": 3, \"da")]
    public void A_state_that_cannot_be_read_stays_stored_until_the_first_change(string text)
    {
        using var home = new Household();
        home.Prefs.Set("state", text);
        var state = new PersistentJsonData(home.Prefs, "state");
        Assert.Equal((0, text), (state.Get<int>("wins")!.Value, home.Prefs.Get("state")));
        state.Set("wins", 1);
        Assert.Equal("{\"wins\":1}", home.Prefs.Get("state"));
        home.Prefs.Set("state", "{\"wins\":[2]}");
        state.Set("wins", 3);
        Assert.Equal("{\"wins\":3}", home.Prefs.Get("state"));
    }
}
