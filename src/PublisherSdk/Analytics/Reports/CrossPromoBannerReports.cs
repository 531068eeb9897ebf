/*
 * Turns the steps of the cross-promotion banner into events through the single entry point SendAd.
 * The steps given to the constructor decide what is sent, while _number counts the shows and links
 * a click or an error to the latest one. Visible and Hidden share one event with an on or off
 * value.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports the banner for the publisher's other games. Each back end chooses its steps.</summary>
public sealed class CrossPromoBannerReports(IAnalytics analytics, params CrossPromoStep[] steps) : ICrossPromoAdsAnalytics
{
    int _number;

    public void SendAd(CrossPromoStep step, ICrossPromoAdActionParams ad)
    {
        // Counted before the filter below, so the number stays right for a back end that does not
        // report Show: a click after two shows still has num 2.
        if (step == CrossPromoStep.Show) _number++;
        if (Array.IndexOf(steps, step) < 0) return;
        switch (step)
        {
            case CrossPromoStep.Visible or CrossPromoStep.Hidden:
                var visible = step == CrossPromoStep.Visible ? "on" : "off";
                Send("ad_banner_visible", new() { ["visible"] = visible, ["placement"] = ad.Placement });
                break;
            case CrossPromoStep.Show:
                Send("ad_banner_show_cp", new() { ["num"] = _number, ["creative_id"] = ad.CreativeId, ["source"] = ad.SourceType });
                break;
            case CrossPromoStep.Clicked:
                Send("ad_banner_click", new()
                {
                    ["med"] = ad.MediationName, ["num"] = _number, ["creative_id"] = ad.CreativeId, ["placement"] = ad.Placement,
                });
                break;
            case CrossPromoStep.Closed:
                Send("ad_banner_hide_cp", null);
                break;
            case CrossPromoStep.PlayError:
                Send("ad_banner_show_error_cp", new()
                {
                    ["num"] = _number, ["creative_id"] = ad.CreativeId, ["source"] = ad.SourceType, ["error"] = ad.ErrorMessage,
                });
                break;
        }

        // Reads step from the enclosing call, so a click is the one event that makes the back end
        // flush.
        void Send(string name, Dictionary<string, object>? parameters) =>
            analytics.SendEvent(name, parameters, force: step == CrossPromoStep.Clicked);
    }
}
