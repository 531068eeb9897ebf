/*
 * Checks helpers for JSON, hashing, number text, background time, screen shape, translated labels
 * and web requests. The tests of pure functions compare plain values. The others start a TestSdk,
 * resolve a service where they need one, and move the game on by hand with Play or Step before
 * they look at the result.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class UtilityTests
{
    /// <summary>
    /// 12345678901 is above the int limit of 2147483647, so a long is expected. 1e30 is within the
    /// range of float but has no exact float, so a double is. Broken or empty input gives null and
    /// no exception.
    /// </summary>
    [Theory]
    [InlineData("42", 42)]
    [InlineData("2.5", 2.5f)]
    [InlineData("12345678901", 12345678901L)]
    [InlineData("1e30", 1e30)]
    [InlineData("\"\\u00e9\\n\"", "é\n")]
    [InlineData("{\"a\" 1}", null)]
    [InlineData("{\"a\":", null)]
    [InlineData("", null)]
    public void Json_is_read_into_the_smallest_kind_that_holds_it(string json, object? value) =>
        Assert.Equal(value, JsonUtility.Deserialize(json));

    [Fact]
    public void Json_is_written_in_ascii_and_read_back_alike()
    {
        var json = JsonUtility.Serialize(new Dictionary<string, object?>
        {
            ["é\"\t"] = new object?[] { true, null, 0.1f, 4.99m, 'c', double.NaN, Array.Empty<int>() },
            ["map"] = new Dictionary<int, AdType> { [1] = AdType.Banner },
        });
        Assert.Equal("""{"\u00e9\"\t":[true,null,0.1,4.99,"c",null,[]],"map":{"1":"Banner"}}""", json);
        // The enum and the int key come back as strings, so the two texts are compared and not the
        // objects.
        Assert.Equal(json, JsonUtility.Serialize(JsonUtility.Deserialize(json)));
    }

    /// <summary>
    /// Hashing stops at a null character, so "abc\0def" gives the number of "abc". The numbers are
    /// pinned because string.GetHashCode differs between processes in .NET.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("abc", 1099313834)]
    [InlineData("abc\0def", 1099313834)]
    public void A_text_has_the_same_hash_at_every_launch(string text, int hash) => Assert.Equal(hash, SaveUtility.HashOf(text));

    [Theory]
    [InlineData(3.14159, 2, "3.14")]
    [InlineData(10, 2, "10.00")]
    [InlineData(7.6, 0, "8")]
    public void A_number_has_exactly_so_many_decimals(double value, int decimals, string text) =>
        Assert.Equal(text, CSharpUtility.ToStringInvariant(value, decimals, round: true));

    [Fact]
    public void Time_in_the_background_does_not_count()
    {
        using var sdk = new TestSdk();
        var wait = Orbisk.Runner.Run(PlinthCoroutinesUtility.WaitWithoutBackgroundTime(5));
        sdk.Game.Play(2);
        sdk.Game.Game.SetFocus(false);
        sdk.Game.Play(10);
        sdk.Game.Game.SetFocus(true);
        sdk.Game.Play(2.9f);
        // Time in focus is 2 + 2.9 = 4.9 seconds here and 5.1 after the next play. The 10 seconds
        // without focus would have ended the wait.
        Assert.False(wait.IsDone);
        sdk.Game.Play(0.2f);
        Assert.True(wait.IsDone);
    }

    [Fact]
    public void Only_a_window_that_turns_changes_the_orientation()
    {
        var window = new QuietWindow();
        using var sdk = new TestSdk(new Devices { Window = window });
        List<object> told = [];
        var screen = Orbisk.ServiceLocator.Resolve<IScreenOrientationService>()!;
        screen.OnOrientationChanged += shape => told.Add(shape);
        screen.AspectChanged += aspect => told.Add(aspect);
        foreach (var width in (int[])[960, 1920])
        {
            window.Width = width;
            sdk.Game.Step(3);
        }
        // Widths 960 and 1920 give the aspects 0.5 and 1, so a square already counts as landscape,
        // and the turn is told before the new aspect.
        Assert.Equal([0.5f, ScreenShape.Landscape, 1f], told);
    }

    [Fact]
    public void A_label_follows_the_language_of_the_table_and_falls_back_to_english()
    {
        using var sdk = new TestSdk();
        var table = Orbisk.ServiceLocator.Resolve<ILocalizationManager>()!;
        table.AddTranslations(LocalizationModel.FromJson("""
            {"entries":[{"key":"k","translations":[{"code":"en","text":"yes"},{"code":"ja","text":"hai"},{"code":"xx","text":"?"}]}]}
            """));
        var label = Fonts.Body().Says();
        sdk.Game.Add(label.In(Box.Of(100, 100)).With(new GLXTextLocalizer { key = "k" }));
        (SystemLanguage, string)[] shown = [(SystemLanguage.Japanese, "hai"), (SystemLanguage.Thai, "yes")];
        foreach (var (language, text) in shown)
        {
            table.SetLanguage(language);
            sdk.Game.Step();
            Assert.Equal(text, label.Text);
        }
    }

    [Fact]
    public void A_request_that_reaches_nobody_fails()
    {
        using var sdk = new TestSdk();
        List<bool> told = [];
        PlinthWebRequestUtility.SendWebRequest("http://127.0.0.1/", _ => told.Add(true), () => told.Add(false));
        // The request runs in real time, so frames are stepped until a callback has come, for a
        // minute at most.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            sdk.Game.Step();
            return told.Count > 0;
        }, TimeSpan.FromMinutes(1)));
        Assert.Equal([false], told);
    }
}
