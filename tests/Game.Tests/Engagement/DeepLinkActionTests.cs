/*
 * Follows deep links from their arrival to their effect, with a studio server that holds the tags
 * and gifts. Launch starts a game with or without a link, and the tests then wait until the link
 * is used or its popup shows. They check the player's group, the gems, the calls to the server and
 * that no parameter got into the log. The gift test goes on to restart from the storage as it
 * stood at many moments, to show that the gift is paid once.
 */
using System.Text.Json.Nodes;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Engagement;

namespace Spindrift.Tests;

public sealed class DeepLinkActionTests : IDisposable
{
    const string Gift = "spindrift://gift?id=secret1";

    readonly TestStudio _studio = new();
    TestGame? _game;

    public DeepLinkActionTests()
    {
        var players = _studio.Server.Players;
        // The server's records are changed and saved under their lock, so that a request cannot
        // meet them half written.
        lock (players)
        {
            players.Shared("focusGroupTags")["secret2"] = 2;
            // Only the first modification may pay: the negative count and the unknown resource are
            // passed over, which is why the gift is worth exactly 25 gems below.
            players.Shared("deepLinks")["secret1"] = JsonNode.Parse("""
                {"typeOf":"gift","popup":"DeepLinkPopups/GiftDeepLink",
                 "modifications":[{"resource":"HAR1","count":25},{"resource":"HAR1","count":-5},{"resource":"nothing","count":1}]}
                """);
            players.Shared("deepLinks")["offer"] = JsonNode.Parse(StrictJson.Write(DeeplinksServerApi.DebugFakeAnswerOffer().AsObject!));
            players.Save();
        }
    }

    static long Gems => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Gems);

    static string Group => Resolver.Need<IFocusGroupProvider>().FocusGroupId;

    /// <summary>
    /// True as soon as the manager holds no link, so also in a game that was launched without one.
    /// </summary>
    static bool IsUsed => !Resolver.Need<DeepLinkManager>().GetAllDeeplinks().Any();

    static GiftDeepLinkPopup? Shown => Find.First<GiftDeepLinkPopup>();

    /// <summary>
    /// Finds log lines by the word "secret", so a new case is covered by the leak check only if its
    /// id or tag contains that word.
    /// </summary>
    IEnumerable<string> Leaks => _game!.Log.Select(static line => line.Text).Where(static text => text.Contains("secret"));

    public void Dispose()
    {
        // The using lets the game end before the studio it talks to, and the studio is disposed
        // even if the game's own Dispose throws.
        using (_studio) _game?.Dispose();
    }

    /// <summary>
    /// A group named in the link itself is taken offline too, but a tag must be looked up on the
    /// server, so offline the player stays in group 1. An unknown group, a word in place of a
    /// number, an unknown gift and an offer leave the group alone and are still used up.
    /// </summary>
    [Theory]
    [InlineData("spindrift://changefg?newfg=2", true, "2")]
    [InlineData("spindrift://changefg?newfg=2", false, "2")]
    [InlineData("spindrift://changefg?newfg=9", true, "1")]
    [InlineData("spindrift://changefg?newfg=secret", true, "1")]
    [InlineData("""{"deep_link_value":"fgtag*tag*secret2"}""", true, "2")]
    [InlineData("spindrift://fgtag?tag=secret2", false, "1")]
    [InlineData("spindrift://gift?id=secret-unknown", true, "1")]
    [InlineData("spindrift://gift?id=offer", true, "1")]
    [InlineData("""{"deep_link_value":"gift*id*../secret1"}""", true, "1")]
    public void A_link_is_used_up_leaves_no_parameter_in_the_log_and_the_player_gets_to_play(string link, bool isOnline, string group)
    {
        Launch(link, isOnline: isOnline);
        _studio.Until(_game!, static () => IsUsed);
        _studio.Play(_game!, 1);
        Assert.Equal((group, null), (Group, Shown));
        Assert.Empty(Leaks);
        // Concerns the id "../secret1": it must not get into a request path, where it could lead
        // to another record.
        Assert.All(_studio.Calls("/deeplink"), static call => Assert.DoesNotContain("secret1", call.Path));
        Assert.True(Resolver.Need<IInGameEntry>().CanEnterInGame);
    }

    [Fact]
    public void A_gift_is_had_exactly_once_wherever_the_game_is_killed()
    {
        var kills = new Kills();
        Launch(null, kills.Storage);
        var before = Gems;
        // The same link comes twice, and the popup gets both a claim and a close, yet there may be
        // one payment and one POST.
        Resolver.Need<TestDeepLinkReceiver>().SetDeeplink(Gift);
        Resolver.Need<TestDeepLinkReceiver>().SetDeeplink(Gift);
        _studio.Until(_game!, static () => Shown != null);
        kills.Play(_game!, 0.5f);
        Shown!.OnGetButtonClicked();
        Shown!.onCloseButton();
        kills.Play(_game!, 4);
        _studio.Play(_game!);
        Assert.Equal((before + 25, true, null), (Gems, IsUsed, Shown));
        Assert.Single(_studio.Calls("/deeplink"), static call => call.Verb == "POST");
        Assert.Empty(Leaks);
        var userId = BaseServerApiManager.Find<IAuthorizationServerApi>()!.UserId;

        var copies = 0;
        kills.LookAtEach((copy, _) =>
        {
            if (copies++ == 0) return;      // from before the first launch
            // The server forgets that the link was used, so only what the copied storage holds can
            // prevent a second payment. A copy from before the claim shows the popup and pays now;
            // a later one has the 25 gems already. Both must end at the same sum.
            _studio.With(userId, static player => player.Record.Remove("usedDeepLinks"));
            Launch(Gift, copy);
            _studio.Until(_game!, static () => Shown != null || IsUsed);
            Shown?.OnGetButtonClicked();
            Assert.Equal(before + 25, Gems);
        });
    }

    void Launch(string? link, IStorage? device = null, bool isOnline = true)
    {
        _game?.Dispose();
        _game = _studio.Start(device);
        // The build settings are set after Start and before Load, so that the app connects and
        // loads under them.
        CustomBuildSettings.Instance.offlineBuild = !isOnline;
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.debug;
        _studio.Load(_game, new SpindriftApp().Connect(new DeepLinkSources(() => [new TestDeepLinkReceiver(link)])));
        _studio.Play(_game);
    }
}
