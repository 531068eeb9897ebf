namespace Spindrift.PublisherSdk;

/// <summary>Shows pages inside the game, one at a time.</summary>
sealed class InAppWebPresenter(IPageViewer viewer) : IWebView
{
    bool _isWebViewActive;

    public event Action? OnShowed, OnClosed;

    public void Show(string url)
    {
        if (_isWebViewActive)
        {
            Orbisk.Logger.LogInfo($"Can't open url '{url}', cause web view already displayed!");
            return;
        }
        _isWebViewActive = true;
        Events.Tell(OnShowed);      // before the viewer opens, as it may close at once
        viewer.Show(url, Failed, Closed);

        void Failed(int status, string message) =>
            Orbisk.Logger.LogInfo($"URL '{url}' load failed with status '{status}', error: '{message}'");
    }

    void Closed()
    {
        _isWebViewActive = false;
        Events.Tell(OnClosed);
    }
}

/// <summary>Installs the presenter for pages. Without a viewer they open in the browser.</summary>
public sealed class WebPresenterInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Instant;

    protected override void Install()
    {
        if (!Orbisk.Settings.CoreSettings.UseInAppWebPresenter || Resolver.Find<IPageViewer>() is not { } viewer) return;
        var presenter = new InAppWebPresenter(viewer);
        ServiceLocator.Bind<IWebPresenter>().FromInstance(presenter);
        ServiceLocator.Bind<IWebView>().FromInstance(presenter);
    }
}
