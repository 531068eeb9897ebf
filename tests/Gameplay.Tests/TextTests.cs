/*
 * Checks how numbers and texts are written, with and without a language service. The service is
 * looked up through the static Resolver.D, so a test first sees the defaults, then registers
 * German and asks again.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class TextTests
{
    /// <summary>
    /// The unit is chosen after rounding: 99.95 becomes 100 and loses its decimal, and 999.5
    /// becomes 1000 and so 1K. Q is the last unit, so 1e33 stays 1000Q, and negative numbers are
    /// not shortened.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(7.25, "7.3")]
    [InlineData(99.94, "99.9")]
    [InlineData(99.95, "100")]
    [InlineData(999.4, "999")]
    [InlineData(999.5, "1K")]
    [InlineData(1234, "1.2K")]
    [InlineData(999_499, "999K")]
    [InlineData(999_500, "1M")]
    [InlineData(2.5e9, "2.5G")]
    [InlineData(1e33, "1000Q")]
    [InlineData(-1500, "-1500")]
    public void Numbers_are_written_short(double number, string text)
    {
        using var game = TestGame.Start();
        Assert.Equal(text, FormatCount.GetFormat(number));
    }

    [Fact]
    public void Numbers_follow_the_language()
    {
        using var game = TestGame.Start();
        Assert.Equal(["7.25", "12.3", "99.9", "100", "-2.5%"], Written());
        var services = new Services();
        services.Register<ILocalization>(new German());
        Resolver.D = services;
        Assert.Equal(["7,25", "12,3", "99,9", "100", "-2,5 %"], Written());
        Assert.Equal("1,2K", FormatCount.GetFormat(1234));

        // A function and not a stored array, so that the second call formats anew with the German
        // signs. 99.96 rounds to 100.0 and is therefore written without decimals.
        static string[] Written() => [.. new[] { 7.25, 12.34, 99.94, 99.96 }.Select(Numbers.Text), Numbers.Percent(-2.5)];
    }

    [Fact]
    public void A_text_is_its_key_until_a_language_service_knows_better()
    {
        using var game = TestGame.Start();
        Assert.Equal("hello", Loc.Get("hello"));
        // Without a service the placeholder is left unfilled.
        Assert.Equal("hello {0}", Loc.Format("hello {0}", 1));

        var services = new Services();
        services.Register<ILocalization>(new German());
        Resolver.D = services;

        Assert.Equal("Hallo", Loc.Get("hello"));
        Assert.Equal("", Loc.Get("empty"));
        Assert.Equal("unknown", Loc.Get("unknown"));
        Assert.Equal("Hallo 1", Loc.Format("hello {0}", 1));
    }

    sealed class German : ILocalization
    {
        public event Action LanguageChanged { add { } remove { } }

        /// <summary>
        /// Null means that the key is unknown, and only then does Loc fall back to the key.
        /// </summary>
        public string? Get(string key) => key switch
        {
            "hello" => "Hallo", "empty" => "", "decimal_sign" => ",", "percent_n" => "{0} %", _ => null,
        };

        public string Format(string key, params object[] args) => "Hallo " + args[0];
    }
}
