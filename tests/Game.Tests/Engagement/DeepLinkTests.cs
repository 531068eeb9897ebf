/*
 * Covers how link texts are read and how the manager keeps and announces links. A receiver
 * supplies the text, DeepLinkManager turns it into a link with a type and parameters, and
 * followers are told of it until it is marked as used. The reading cases need only a test
 * receiver, while the others use the platform's receivers together with the services those listen
 * to. The last test takes the decryptor by itself.
 */
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Engagement;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class DeepLinkTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Of a repeated key in a custom-scheme link the last value wins, x=1=2 keeps only 1, and a key
    /// without a value is dropped. In gift*id*42*src the type, key and value come from the first
    /// three pieces, and that id beats the separate "id":"7". A query inside deep_link_value joins
    /// repeated names instead, as a,b. An empty path gives way to the host, and cut-off JSON yields
    /// no link.
    /// </summary>
    [Theory]
    [InlineData("spindrift://changefg?newfg=3&x=1=2&newfg=4&lone", "changefg: newfg=4 x=1")]
    [InlineData("https://a.example/b/changefg", "https://a.example/b/changefg: ")]
    [InlineData("spindrift://go/?a=1&path=gift", "gift: path=gift spindrift://go/?a=1")]
    [InlineData("""{"deep_link_value":"gift*id*42*src","id":"7","n":5}""", "gift: id=42 n=5")]
    [InlineData("""{"deep_link_value":"offer?name=a&name=b"}""", "offer: name=a,b")]
    [InlineData("https://a.example/x?deep_link_value=fgtag*tag*a%20b&c=d", "fgtag: c=d tag=a b")]
    [InlineData("""{"link":"https://a.example/?path=gift","path":"no"}""", "gift: link=https://a.example/?path=gift path=no")]
    [InlineData("""{"path":"","host":"offer"}""", "offer: host=offer path=")]
    [InlineData("""{"deep_link_value":5}""", ": deep_link_value=5")]
    [InlineData("""{"deep_link_value":"gift*id*4""", null)]
    [InlineData("no link", null)]
    public void A_link_is_read_by_the_first_parser_that_knows_its_form(string text, string? read)
    {
        var link = new DeepLinkManager(new TestDeepLinkReceiver(text)).GetAllDeeplinks().SingleOrDefault();
        // The parameters are sorted so that the comparison does not hang on their order, and
        // SingleOrDefault throws if one text gives more than one link.
        Assert.Equal(read, link is null ? null
            : $"{link.TypeOfDeeplink}: {string.Join(' ', link.Parameters.Select(static p => $"{p.Key}={p.Value}").Order())}");
    }

    [Fact]
    public void A_link_is_kept_once_until_it_is_used_and_its_source_brings_it_back_after_a_pause()
    {
        Assert.True(new SpindriftApp().Connect<IAppLinks>(new OpeningLink("spindrift://gift?id=1")).BeginAndLoad());
        var state = Resolver.Need<AppStateListener>();
        var manager = new DeepLinkManager(new PlinthDeepLinkReceiver(), new ProxyNativeDeepLinkReceiver());
        List<string?> announced = [];
        manager.Follow(link => announced.Add(link.ReceiverName));
        state.RaisePause(true);
        state.RaisePause(false);
        // The link is announced again after the pause, but the Single below finds one entry: its
        // second arrival does not add another. The type is matched by case, so "Gift" finds
        // nothing.
        Assert.Equal(["android", "android"], announced);
        Assert.Empty(manager.GetAllDeeplinks("Gift"));
        manager.MarkDeepLinkAsUsed(Assert.Single(manager.GetAllDeeplinks("gift")));
        Assert.Empty(manager.GetAllDeeplinks());
    }

    [Fact]
    public void What_attribution_has_brought_is_reported_once_however_early_it_came()
    {
        var listener = Services.Add(new AppsFlyerDeeplinkListener());
        // This link arrives before there is a manager or a follower, so Follow has to hand over
        // what is already waiting. The extra check at the end must not announce either link again.
        listener.OnDeeplinkReceived("""{"path":"early"}""");
        var manager = new DeepLinkManager(new AppsFlyerDeepLinkReceiver());
        List<string> announced = [];
        manager.Follow(link => announced.Add(link.TypeOfDeeplink));
        listener.OnDeeplinkReceived("""{"path":"late"}""");
        manager.CheckForNewDeepLinks();
        Assert.Equal(["early", "late"], announced);
    }

    [Fact]
    public void A_veiled_text_is_read_with_its_key_and_a_damaged_one_is_none()
    {
        var decryptor = new DeepLinkDecryptor("AB");
        Assert.Equal(("abc", "A9993E364706816ABA3E25717850C26C9CD0D89D"), (decryptor.Decrypt("ICAi", out var hash), hash));
        // A text that is not Base64 gives null for both the text and the hash instead of an
        // exception, while an empty key is refused on construction.
        Assert.Equal((null, null), (decryptor.Decrypt("not Base64!", out hash), hash));
        Assert.Throws<ArgumentException>(static () => new DeepLinkDecryptor(""));
    }
}
