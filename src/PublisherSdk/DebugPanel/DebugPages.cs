/*
 * Fills the panel's pages, one method for each page, through the Create methods of OBSDKDebug.
 * Build calls Fill once, after the pages exist, and passes the panel in. Each Tab constant must
 * equal the label of a tab without sub-tabs in TabConfig, or an error is logged and the line is
 * dropped. A value passed as a text is read once and stays as it was when the panel was built; a
 * value passed as a function is read again at each refresh of its line.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The panel's built-in pages.</summary>
static class DebugPages
{
    const string Placement = "debug";

    static IServiceLocator Locator => Orbisk.ServiceLocator;

    public static void Fill(OBSDKDebug debug)
    {
        Application(debug);
        Analytics(debug);
        RemoteConfig(debug);
        Advertising(debug);
        Privacy(debug);
        Modules(debug);
        Ids(debug);
        Versions(debug);
        Settings(debug);
        Performance(debug);
    }

    /// <summary>
    /// Serves in two roles. As isActive it keeps a button or slider enabled; as isAutoUpdate it
    /// makes DebugElement refresh the line every half second while visible, or each frame if that
    /// is asked for.
    /// </summary>
    static bool Always() => true;

    /// <summary>
    /// Expects seconds, so 0.25 is formatted as 250.
    /// </summary>
    static string Milliseconds(float seconds) => CSharpUtility.ToStringInvariant(1000 * seconds, 1) + " ms";

    static void Application(OBSDKDebug debug)
    {
        const string Tab = "Application";
        var machine = Game.Current.Devices.Machine;
        debug.CreateInfo(Tab, "Machine", "System", machine.OperatingSystem);
        debug.CreateInfo(Tab, "Machine", "Data folder", machine.WritableFolder);
        debug.CreateStatus(Tab, "Machine", "Network", () => machine.IsOnline, Always);
        // Read once, while the panel is built. Without a link service the text is empty, which
        // CreateInfo shows as "-".
        debug.CreateInfo(Tab, "Links", "Opened by", Resolver.Find<IAppLinks>()?.Opening ?? "");
        debug.CreateInfo(Tab, "Links", "Installed by",
            static () => Locator.Resolve<AppsFlyerDeepLinkService>()?.GetDeepLinkData(DeepLinkType.Install)?.DeepLinkValue ?? "", Always);
    }

    static void Analytics(OBSDKDebug debug)
    {
        const string Tab = "Analytics";
        // The local name is captured by the input field and by both functions of the button, so
        // what is typed there is what the button checks and sends.
        var (services, name) = (Locator.Resolve<IAnalyticsManagerSettings>()?.Services ?? [], "debug_event");
        foreach (var service in services) debug.CreateStatus(Tab, "Services", service.ServiceName, () => service.IsInitialized, Always);
        debug.CreateInputField(Tab, "Test event", "Name", name, typed => name = typed);
        // Refreshed each frame so that the button follows the typing at once instead of up to half
        // a second later. A blank name disables it.
        debug.CreateButton(Tab, "Test event", "Send to all", () => !string.IsNullOrWhiteSpace(name), () =>
        {
            foreach (var service in services) service.SendEvent(name, force: true);
        }, Always, updateEveryFrame: true);
        // Without a collector the page ends here, and the section for the last events is not
        // created.
        if (Resolver.Find<IEventCollector>() is not { } collector) return;
        debug.CreateInfo(Tab, "Last events", "",
            () => string.Join('\n', collector.Latest.Reverse().Select(static sent => $"{sent.Service}: {sent.Name}")), Always);
    }

    static void RemoteConfig(OBSDKDebug debug)
    {
        const string Tab = "Remote Config";
        // Both services are needed for the lines below. If either is missing, the tab still opens,
        // but its page stays empty.
        if (Locator.Resolve<IRemoteConfig>() is not { } remote || Locator.Resolve<AbTestData>() is not { } tests) return;
        debug.CreateInfo(Tab, "Fetch", "Status", () => remote.Status.ToString(), Always);
        debug.CreateInfo(Tab, "Fetch", "Tests",
            () => string.Join('\n', tests.ABTests.Select(static test => $"{test.Name}: {test.Group}")), Always);
        debug.CreateButton(Tab, "Fetch", "Check for updates", Always, remote.CheckForUpdates);
        debug.CreateInfo(Tab, "Values", "",
            () => string.Join('\n', remote.GetAllKeyValues().Select(static pair => $"{pair.Key}: {pair.Value}")), Always);
    }

    static void Advertising(OBSDKDebug debug)
    {
        const string Tab = "Advertising";
        Format(AdType.RewardedVideo, static () => OrbiskAdvertising.ShowRewardVideo(Placement));
        Format(AdType.Interstitial, static () => OrbiskAdvertising.ShowInterstitialVideo(Placement));
        Format(AdType.Banner, static () => OrbiskAdvertising.DisplayBanner(Placement));
        debug.CreateButton(Tab, nameof(AdType.Banner), "Hide", CanShow, static () => OrbiskAdvertising.HideBanner());

        static bool CanShow() => OrbiskAdvertising.HasNetwork;

        // Asking for an ad is reported as a need for one, so ask again only after news from the network.
        void Format(AdType type, Action show)
        {
            // Each call of Format captures its own flag, so a refresh of the banner's line does
            // not use up the news for the interstitial's.
            var hasNews = false;
            OrbiskAdvertising.NetworkNews += _ => hasNews = true;
            OrbiskAdvertising.OnAdBlockChanged += _ => hasNews = true;
            // Reads and clears the flag in one step, so news arriving at that moment is kept for
            // the next check. Three pieces of news between two checks cause one refresh. A hidden
            // line does not check, so its flag stays set until the page is shown again.
            debug.CreateStatus(Tab, $"{type}", "Ready", () => OrbiskAdvertising.IsAdAvailable(type, Placement),
                () => Interlocked.Exchange(ref hasNews, false));
            debug.CreateButton(Tab, $"{type}", "Show", CanShow, show);
        }
    }

    static void Privacy(OBSDKDebug debug)
    {
        const string Tab = "Privacy Policy";
        debug.CreateInfo(Tab, "Consent", "Status", static () => $"{Locator.Resolve<IConsentManager>()?.ConsentStatus}", Always);
        debug.CreateInfo(Tab, "Consent", "Allowed", static () => $"{Orbisk.Consent}", Always);
        // Availability of the form can change while the panel is open, so this button refreshes
        // itself, unlike the others on this page.
        debug.CreateButton(Tab, "Consent", "Show the form", static () => OrbiskPrivacyPolicy.IsConsentFormAvailable,
            OrbiskPrivacyPolicy.ShowUpdateConsentForm, Always);
        debug.CreateButton(Tab, "Consent", "Reset", Always, OrbiskPrivacyPolicy.ResetConsentFormStatus);
        debug.CreateButton(Tab, "Pages", "Privacy policy", Always, OrbiskPrivacyPolicy.ShowPrivacyPolicy);
        debug.CreateButton(Tab, "Pages", "Terms of use", Always, OrbiskPrivacyPolicy.ShowTermsOfUse);
    }

    static void Modules(OBSDKDebug debug)
    {
        const string Tab = "Modules";
        // The observer must be bound before the panel is built; this page has no fallback for a
        // missing one, as the optional services elsewhere have.
        var info = Locator.Resolve<IInitObserver>()!.Info;
        foreach (var module in info.ModuleInfos) debug.CreateInfo(Tab, "Start", module.Name, Milliseconds(module.InitTime));
        debug.CreateInfo(Tab, "Start", "All", Milliseconds(info.InitTime));
        // With the preference off, the loop runs over an empty list. With it on, each module gets
        // a section under its own name, which lists its records.
        foreach (var module in DebugSettings.IsDebugModules ? info.ModuleInfos : [])
            foreach (var record in module.Records) debug.CreateInfo(Tab, module.Name, record.Name, Milliseconds(record.Time));
    }

    static void Ids(OBSDKDebug debug)
    {
        const string Tab = "IDs";
        var ids = Orbisk.UserIdStorage;
        // The device's ID is read once. The others are asked for again at each refresh, and show
        // "-" as long as their getter returns false.
        debug.CreateInfo(Tab, "This copy", "Device", DeviceIDHelper.Get());
        debug.CreateInfo(Tab, "This copy", "AppsFlyer", () => ids.GetAppsFlyerId(out var id) ? id : "", Always);
        debug.CreateInfo(Tab, "This copy", "Firebase", () => ids.GetFirebaseId(out var id) ? id : "", Always);
        debug.CreateInfo(Tab, "This copy", "Advertising", () => ids.GetAdvertisingCustomId(out var id) ? id : "", Always);
    }

    static void Versions(OBSDKDebug debug)
    {
        const string Tab = "Package Versions";
        debug.CreateInfo(Tab, "Versions", "Game", ApplicationHelper.Version);
        debug.CreateInfo(Tab, "Versions", "Orbisk", Orbisk.SDK_VERSION);
        debug.CreateInfo(Tab, "Versions", "Consent", Locator.Resolve<IConsentManager>()?.PluginVersion ?? "");
        debug.CreateInfo(Tab, "Versions", ".NET", Environment.Version.ToString());
    }

    static void Settings(OBSDKDebug debug)
    {
        const string Tab = "Debug", Panel = "Panel, from the next launch";
        // Values and names of an enum come in the same order, so the position chosen in the
        // dropdown is also the index into levels: the third name selects levels[2].
        var levels = Enum.GetValues<LogLevel>();
        debug.CreateDropdown(Tab, "Log", "Level", Enum.GetNames<LogLevel>(), Array.IndexOf(levels, Orbisk.Logger.LogLevel),
            index => Orbisk.Logger.SetLogLevel(levels[index]));
        debug.CreateToggle(Tab, Panel, "Sections begin folded", static () => DebugSettings.IsFold, static on => DebugSettings.IsFold = on);
        debug.CreateToggle(Tab, Panel, "Times of services", static () => DebugSettings.IsDebugModules,
            static on => DebugSettings.IsDebugModules = on);
        // The preference is an int, so the slider is set to whole numbers before the cast. A
        // stored size outside 24 to 40 is shown clamped, but is overwritten only when the slider
        // is moved.
        debug.CreateSlider(Tab, Panel, "Font size", new SliderSetup(24, 40, DebugSettings.FontSize, IsIntValue: true), Always,
            static size => DebugSettings.FontSize = (int)size);
    }

    static void Performance(OBSDKDebug debug)
    {
        const string Tab = "Performance";
        debug.CreateInfo(Tab, "Frames", "Last frame", static () => Milliseconds(Time.UnscaledDelta), Always);
        // Shifting by 20 bits divides by 1,048,576 and drops the rest: 300,000,000 bytes show as
        // 286 MB. Passing false reads the total without waiting for a collection.
        debug.CreateInfo(Tab, "Memory", "Managed", static () => $"{GC.GetTotalMemory(false) >> 20} MB", Always);
        // Collections of older generations also collect generation 0, so this number includes
        // them.
        debug.CreateInfo(Tab, "Memory", "Collections", static () => $"{GC.CollectionCount(0)}", Always);
    }
}
