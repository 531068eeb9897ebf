namespace Spindrift.PublisherSdk;

public interface IWebPresenter
{
    void Show(string url);
}

/// <summary>A presenter whose pages cover the game.</summary>
public interface IWebView : IWebPresenter
{
    event Action? OnShowed, OnClosed;
}

/// <summary>Opens pages in the system's browser.</summary>
sealed class NativeWebPresenter : IWebPresenter
{
    public void Show(string url) => URL.Open(url);
}
