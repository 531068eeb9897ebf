using Spindrift.Dormant;
using Spindrift.Lobby;

namespace Spindrift.Tests;

public sealed class AvatarTests : LaunchedTest
{
    static readonly byte[] s_png = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    static UserAvatarContainer Avatars => Resolver.Need<UserAvatarContainer>();

    [Fact]
    public void Every_avatar_has_a_picture_and_the_players_own_is_the_ball_without_a_dead_button()
    {
        Launch();
        Assert.Contains(Avatars.defAvatarName, Avatars.GetFilteredAvatarNames(true, true));
        Assert.All(Avatars.GetFilteredAvatarNames(false, false), static name => Assert.NotNull(Avatars[name]));
        var own = Avatars.CreateCurrentAvatarView(_game.Add(new SceneObject("", Box.Of(100, 100))))!;
        _game.Step(3);
        Assert.Equal((null, null), (own.image!.Sprite, own.button));
    }

    [Fact]
    public void What_the_player_has_unlocked_lasts_and_the_studio_has_the_last_word()
    {
        Launch();
        var first = Catalogue();
        _game.Step(2);
        Assert.Equal(["free"], first.GetFilteredAvatarNames(true, true));
        Assert.Equal(["free", "rare"], first.GetFilteredAvatarNames(true, false));
        first.SetLockOrUnlock(false, "won", updatePrefs: true);
        first.SetLockOrUnlock(false, "banned", updatePrefs: true);
        first.SetLockOrUnlock(false, "lent", updatePrefs: true);
        first.SetLockOrUnlock(true, "lent", updatePrefs: true);
        _game.Step(2);

        Launch();
        Studio("lockedAvatars", """{ "banned": true, "given": false }""");
        var second = Catalogue();
        _game.Step(2);
        Assert.Equal(["won", "given", "free"], second.GetFilteredAvatarNames(true, true));

        static UserAvatarContainer Catalogue() => new UserAvatarContainer
        {
            Items =
            [
                Item("won", true), Item("banned", true), Item("lent", true), Item("given", true), Item("free", false),
                Item("rare", false, false),
            ],
        }.Init();

        static UserAvatarContainer.NameObjectPair Item(string name, bool isLocked, bool isCommon = true) =>
            new() { name = name, isLocked = isLocked, isCommon = isCommon, image = new() };
    }

    [Fact]
    public void Where_the_dialogues_keep_the_choice_the_players_view_follows_it()
    {
        Launch();
        Services.Add<IDialoguesModule>(new KeepingDialogues());
        var own = Avatars.CreateCurrentAvatarView(_game.Add(new SceneObject("", Box.Of(100, 100))))!;
        Assert.Same(Avatars["Duzo"], own.image!.Sprite);
        var (other, changes) = (Avatars.Items.Last(static item => item.name != "Duzo").name, 0);
        Avatars.OnCurrentAvatarChanged += _ => changes++;
        Avatars.CurrentAvatar = Avatars[other];
        Avatars.CurrentAvatarName = other;
        Assert.Equal((other, Avatars[other], 1), (Avatars.CurrentAvatarName, own.image.Sprite, changes));
        Avatars.CurrentAvatar = null;
        Assert.Same(Avatars[0], own.image.Sprite);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(PictureDecoder.MostBytes, false)]
    public void Two_views_of_one_address_share_a_download_and_too_large_a_file_is_no_picture(int padding, bool arrives)
    {
        using var studio = new TestStudio();
        var url = studio.Publish("face.png", [.. s_png, .. new byte[padding]]);
        using var game = studio.Start();
        var (avatars, parent) = (new UserAvatarContainer(), game.Add(new SceneObject("", Box.Of(100, 100))));
        AvatarView[] views = [avatars.CreateView(url, parent)!, avatars.CreateView(url, parent)!];
        var third = CoroutineRunner.Instance!.Run(avatars.Download(url, static _ => { }));
        studio.Until(game, () => third.IsDone);
        Assert.All(views, view => Assert.Equal(arrives, view.image!.Sprite != null));
        Assert.Single(studio.Calls(), static call => call.Path.EndsWith("face.png", StringComparison.Ordinal));
    }

    [Fact]
    public void The_button_for_signing_in_follows_the_fake_login_and_networks_are_spelled_exactly()
    {
        Launch();
        CustomBuildSettings.Instance.allowedSocials = ["Harbour"];
        Resolver.Need<GameSettings>().fbFakeLogin = true;
        SceneObject login = new(), allowed = Network("Harbour"), other = Network("harbour");
        _game.Add(new SceneObject { login.With(new ShowLoginButton { _loginButton = login }), allowed, other });
        _game.Step();
        Assert.Equal((false, true, false), (login.Active, allowed.Active, other.Active));
        Resolver.Need<GameSettings>().fbFakeLogin = false;
        Assert.True(login.Active);

        static SceneObject Network(string name) => new() { new VisibleByAllowedNetworks { networks = [name] } };
    }

    [Fact]
    public void An_overtaken_friend_hears_any_of_the_texts_with_the_level()
    {
        Launch();
        var texts = Enumerable.Range(0, 30).Select(static _ => new OvertakeMapNotification(17).text).ToHashSet();
        Assert.Equal(2, texts.Count);
        Assert.All(texts.Append(new OvertakeScoreNotification(17).text), static text => Assert.Contains("17", text));
    }

    sealed class KeepingDialogues : IDialoguesModule
    {
        readonly Dictionary<string, string> _variables = [];

        public event Action? ConversationStarted { add { } remove { } }

        public event Action? ConversationEnded { add { } remove { } }

        public event Action<string>? LuaVariableChanged { add { } remove { } }

        public bool IsConversationActive => false;

        public string AbandonedStateString => "";

        public void AbortConversation() { }

        public string GetLuaString(string name) => _variables.GetValueOrDefault(name, "nil");

        public void SetLuaVariable(string name, string value) => _variables[name] = value;

        public void SetLuaVariable(string name, bool value) { }

        public void SetLuaVariable(string name, int value) { }

        public QuestState GetQuestState(string questName) => QuestState.Unassigned;

        public int GetQuestCount(QuestState stateMask) => 0;

        public int GetQuestLocation(string questName) => 0;

        public QuestState ParseQuestState(string stateString) => QuestState.Unassigned;
    }
}
