using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Outside;
using Spindrift.PublisherSdk;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class FirstLaunchTests
{
    [Fact]
    public void The_start_waits_for_the_player_however_long_and_the_settings_lead_back_to_form_and_pages()
    {
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { Region = "AT", Language = "de" } });
        var app = Playthrough.Connected(new SpindriftApp { Scene = LobbyContext.Name, AsksForConsent = true });
        app.Begin();
        foreach (var word in (string[])["Weiter", "Alles an", "Fertig"])
        {
            game.Play(12);
            Assert.Equal(0, app.Loading.Passed);
            Assert.False(app.IsLoading);
            Find.All<PushButton>().Single(button => button.Text == word).Click();
        }
        Assert.True(app.GoOnLoading());
        Assert.Equal(Consent.All, Orbisk.Consent);

        OpenSettings(game);
        Find.Named("privacy_settings")!.Get<Button>()!.Click();
        Assert.NotNull(Find.First<ConsentForm>());
        BackKey.Press();
        Find.Named("privacy_terms")!.Get<Button>()!.Click();
        Assert.NotNull(Find.First<PageWindow>());
        BackKey.Press();
        Assert.IsType<Settings.SettingsWindow>(OpenPopups.Current.TopWindow);
    }

    [Fact]
    public void A_start_without_a_player_asks_nothing_and_answers_nothing_for_them()
    {
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { Region = "DE" } });
        Assert.True(Playthrough.Connected(new SpindriftApp()).BeginAndLoad());
        Assert.Equal((true, Consent.None, false), (Orbisk.IsInitialized, Orbisk.Consent, Preferences.Has("OrbiskGDPR")));
        Assert.Null(Find.First<Overlay>());
    }

    [Fact]
    public void Where_no_law_asks_for_consent_the_settings_have_the_links_alone()
    {
        using var game = TestGame.Start();
        Playthrough.Connected(new SpindriftApp { Scene = LobbyContext.Name }).BeginAndLoad();
        OpenSettings(game);
        Assert.Null(Find.Named("privacy_settings"));
        Assert.NotNull(Find.Named("privacy_policy"));
    }

    static void OpenSettings(TestGame game)
    {
        BehaviourMenuWindows.Show<Settings.SettingsWindow>();
        game.Play(1);
    }
}
