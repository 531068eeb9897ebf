/*
 * Follows the privacy window and the consent form from launch to stored answer. Launch builds a
 * TestSdk for a region, connects a consent platform and the pages, and starts the modules; Press
 * then clicks buttons by their text. Launches within a test share one storage, so a later one
 * finds the preferences of the earlier and shows what a returning player would see. Further tests
 * cover failing platforms, the encoded consent text, the web pages and the window's layout.
 */
namespace Spindrift.Tests;

public sealed class PrivacyTests
{
    static readonly PrivacyPolicyTexts s_texts = new();

    /// <summary>
    /// Handed to each launch of a test, so preferences outlive the disposed TestSdk. A new test
    /// begins with an empty one.
    /// </summary>
    readonly MemoryStorage _files = new();

    static IConsentManager Manager => Orbisk.ServiceLocator.Resolve<IConsentManager>()!;

    [Fact]
    public void Where_no_law_asks_the_window_comes_once_and_all_is_allowed()
    {
        using (var sdk = Launch("US"))
        {
            // Neither time nor the back key may stand in for pressing Continue.
            sdk.Game.Play(30);
            BackKey.Press();
            Assert.False(Orbisk.IsInitialized);
            Assert.True(Shows(s_texts.DefaultDescription));
            Press(sdk, "Continue");
            Assert.True(Orbisk.IsInitialized);
            // Only the plain acceptance is stored. The 0 for the other key is why the later launch
            // in FR shows a window again, with the text for players who accepted the default one.
            Assert.Equal((1, 0), (Preferences.GetInt("OrbiskGDPR"), Preferences.GetInt("OrbiskTcfGDPR")));
            Assert.Equal((Consent.All, false), (Orbisk.Consent, OrbiskPrivacyPolicy.IsConsentFormAvailable));
            Assert.Null(Find.First<Overlay>());
        }
        using (Launch("US")) Assert.True(Orbisk.IsInitialized);
        using (Launch("FR")) Assert.True(Shows(s_texts.DefaultToTcfDescription));
    }

    [Fact]
    public void Where_it_does_the_form_follows_and_nothing_is_allowed_that_was_not_switched_on()
    {
        using (var sdk = Launch("DE"))
        {
            Assert.True(Shows(s_texts.TcfDescription));
            Press(sdk, "Continue");
            BackKey.Press();
            sdk.Game.Play(30);
            Assert.Equal((false, Consent.None), (Orbisk.IsInitialized, Orbisk.Consent));
        }
        using (var sdk = Launch("DE"))      // the player left with the form open
        {
            List<CmpInfo> forms = [];
            Manager.OnCmpClosed += forms.Add;
            // Continue was stored at the first launch, so the policy window is skipped and the
            // form comes straight away.
            Assert.Null(Find.First<PrivacyPolicyController>());
            sdk.Game.Play(2);
            Find.All<Switch>()[3].Value = true;
            Press(sdk, "consent_done");
            Assert.Equal((true, Consent.Analytics), (Orbisk.IsInitialized, Orbisk.Consent));
            // The form reports the two seconds played before Done; rounding absorbs the odd
            // frames.
            Assert.Equal((1, Consent.Analytics, 2), (forms[0].Num, Tcf.Read(forms[0].TcfString), (int)MathF.Round(forms[0].Time)));
        }
        using (Launch("CH"))
        {
            // An answer given in DE also counts in CH, so this launch is ready without a window.
            Assert.Equal((true, Consent.Analytics), (Orbisk.IsInitialized, Orbisk.Consent));
            Assert.Equal(2, Preferences.GetInt("Orbisk.Cmp.FormNum"));
        }
    }

    [Fact]
    public void The_form_opens_again_once_and_only_done_changes_the_answer()
    {
        using var sdk = Launch("DE");
        foreach (var word in (string[])["Continue", "consent_all_on", "consent_done"]) Press(sdk, word);
        List<string> told = [];
        // Subscribed after the first answer, so the list holds only the later forms.
        Manager.OnConsentFormShowed += () => told.Add("shown");
        OrbiskPrivacyPolicy.OnConsentFormClosed += () => told.Add($"closed with {Orbisk.Consent}");

        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        // The second call meets an open form and must not show another, hence a single "shown"
        // before the first "closed".
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        Assert.Equal([true, true, true, true], Find.All<Switch>().Select(static each => each.Value));
        Press(sdk, "consent_all_off");
        // Back drops the switches just turned off, so the consent stays All. The closing handler
        // reads Orbisk.Consent, which must be up to date by then.
        BackKey.Press();
        sdk.Game.Play(1);
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        foreach (var word in (string[])["consent_all_off", "consent_done"]) Press(sdk, word);
        Assert.Equal(["shown", "closed with All", "shown", "closed with None"], told);
    }

    /// <summary>
    /// A call that gets no answer is given up after 3 seconds, while a refused form returns an
    /// error at once and costs 0.
    /// </summary>
    [Theory]
    [InlineData("Update", 3)]
    [InlineData("LoadForm", 3)]
    [InlineData("ShowForm", 0)]
    public void A_platform_that_fails_costs_seconds_allows_nothing_and_may_be_asked_again(string call, float seconds)
    {
        var platform = new Faulty { Fails = call };
        // Both acceptances are preset, so that no window waits for a tap and Finish measures the
        // platform alone.
        using var sdk = Launch("DE", platform, isAccepted: true);
        Assert.InRange(sdk.Finish(), seconds, seconds + 0.1f);
        Assert.Equal(Consent.None, Orbisk.Consent);
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        // Four seconds outlast the 3 second limit, so this attempt has ended before the platform
        // is asked again.
        sdk.Game.Play(4);
        Assert.False(Preferences.Has("Orbisk.Cmp.FormNum"));

        // An empty name matches no method, so each call reaches the house platform again.
        platform.Fails = "";
        OrbiskPrivacyPolicy.ShowUpdateConsentForm();
        Assert.NotNull(Find.First<ConsentForm>());
    }

    [Fact]
    public void A_damaged_answer_allows_nothing_and_is_asked_for_again()
    {
        // This TestSdk exists only to write into the shared storage and is disposed before the
        // launch. The text begins with the C of a version 2 string, but "?" is outside the
        // Base64Url alphabet.
        using (new TestSdk(new Devices { Storage = _files })) Preferences.Set(Tcf.StringKey, "C?" + new string('_', 50));
        using var sdk = Launch("DE", isAccepted: true);
        Assert.Equal(Consent.None, Orbisk.Consent);
        Assert.NotNull(Find.First<ConsentForm>());
    }

    [Fact]
    public void Every_answer_is_written_where_the_standard_has_it()
    {
        for (var given = Consent.None; given <= Consent.All; given++)
        {
            var text = Tcf.Write(given, DateTimeOffset.UnixEpoch.AddYears(56), "de", "DE");
            var bytes = System.Buffers.Text.Base64Url.DecodeFromChars(text);
            // In the TCF layout the first six bits hold the version, hence the shift by 2. Consent
            // for purpose 1, storage on the device, is bit 152, the top bit of byte 152 / 8 = 19,
            // so it is set when that byte is at least 0x80.
            Assert.Equal((2, given.HasFlag(Consent.Storage)), (bytes[0] >> 2, bytes[152 / 8] >= 0x80));
            Assert.Equal(given, Tcf.Read(text));
        }
    }

    [Fact]
    public void Our_pages_open_in_the_game_one_at_a_time_and_any_other_in_the_browser()
    {
        using var sdk = Launch("US");
        // The counter goes up on show and down on close, so 1 means one open page and 0 that each
        // was also reported as closed.
        var (view, open) = (Orbisk.ServiceLocator.Resolve<IWebView>()!, 0);
        view.OnShowed += () => open++;
        view.OnClosed += () => open--;
        view.Show("https://elsewhere.example/");
        OrbiskPrivacyPolicy.ShowTermsOfUse();
        OrbiskPrivacyPolicy.ShowPrivacyPolicy();
        Assert.Equal((1, true, false), (open, Shows("page_terms_1"), Shows("page_privacy_1")));
        BackKey.Press();
        OrbiskPrivacyPolicy.ShowPrivacyPolicy();
        // The window is destroyed from outside instead of closed by the player, and OnClosed must
        // still come.
        Find.All<PageWindow>()[^1].Object.Destroy();
        sdk.Game.Play(1);
        Assert.Equal(0, open);
        Assert.IsType<PrivacyPolicyController>(Assert.Single(Find.All<Overlay>()));
        Assert.Equal(["https://elsewhere.example/"], ((PlainMachine)sdk.Game.Game.Devices.Machine).Opened);
    }

    /// <summary>
    /// 720 / 961 is about 0.749 and 722 / 960 about 0.752, so the limit lies between them and an
    /// upright screen can count as wide.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, false)]
    [InlineData(720, 961, false)]
    [InlineData(722, 960, true)]
    public void The_window_is_wide_by_the_shape_of_the_screen_and_not_by_its_pixels(int width, int height, bool isWide)
    {
        using var sdk = new TestSdk(new Devices { Window = new QuietWindow { Width = width, Height = height } });
        Assert.Equal(isWide, PrivacyPolicyController.IsLandscape);
    }

    static bool Shows(string text) => Find.All<Label>().Exists(label => label.Text == text);

    static void Press(TestSdk sdk, string word)
    {
        // Single throws unless exactly one button has the text, so a missing or doubled window
        // fails here. The half second afterwards lets the click take effect.
        Find.All<PushButton>().Single(button => button.Text == word).Click();
        sdk.Game.Play(0.5f);
    }

    TestSdk Launch(string region, IConsentPlatform? platform = null, bool isAccepted = false)
    {
        var sdk = new TestSdk(new Devices { Storage = _files, Machine = new PlainMachine { Region = region } });
        // Preferences need the running game, so they are written after the TestSdk is made, and
        // before Start, where the modules read them.
        if (isAccepted) foreach (var key in (string[])["OrbiskGDPR", "OrbiskTcfGDPR"]) Preferences.Set(key, 1);
        return sdk.Connect(platform ?? new HouseConsent()).Connect<IPageViewer>(new HousePages())
            .Start(new WebPresenterInstaller(), new ConsentInstaller(), new PrivacyPolicyModuleInstaller());
    }

    /// <summary>Never answers one of its calls; a form that it cannot show it refuses.</summary>
    sealed class Faulty : IConsentPlatform
    {
        public string Fails = "";

        readonly HouseConsent _house = new();

        public ConsentStatus Status => _house.Status;

        public bool IsFormAvailable => _house.IsFormAvailable;

        public void Update(Action<ConsentError?> done)
        {
            // When this call is to fail, done is never invoked, so only a time limit of the caller
            // can end the wait.
            if (Fails != nameof(Update)) _house.Update(done);
        }

        public void LoadForm(Action<ConsentError?> done)
        {
            if (Fails != nameof(LoadForm)) _house.LoadForm(done);
        }

        public void ShowForm(Action<ConsentError?> dismissed)
        {
            if (Fails != nameof(ShowForm)) _house.ShowForm(dismissed);
            else dismissed(new ConsentError(1, "planted"));
        }

        public void Reset() => _house.Reset();
    }
}
