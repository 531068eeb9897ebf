using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

public static class PlinthWebRequestUtility
{
    const int FirstFailure = 400;

    /// <summary>Sends a GET request and calls exactly one of the two callbacks.</summary>
    public static void SendWebRequest(string url, Action<WebTransfer>? onSuccess, Action? onFail)
    {
        if (!Game.Current.Devices.Machine.IsOnline)
        {
            Orbisk.Logger.LogWarning("Failed start WebRequest: NoInternet");
            onFail?.Invoke();
            return;
        }
        Orbisk.Logger.LogInfo("Start WebRequest: URL: " + url);
        new WebTransfer(url).Send(answer =>
        {
            var isAnswered = answer.Status is > 0 and < FirstFailure;       // no status means that no server was reached
            Orbisk.Logger.LogInfo(
                isAnswered ? "WebRequest completed successfully: " + url : $"WebRequest Failed: Code: {answer.Status} URL: {url}");
            if (isAnswered) onSuccess?.Invoke(answer);
            else onFail?.Invoke();
        });
    }
}
