/*
 * Reports the start of a mediation and the ad requests of its custom adapters, keeping no state
 * between calls. The steps given to the constructor filter only SendMediationInit;
 * SendCustomAdapterAdRequest reports whatever step it gets. In both, the last arm of the name
 * switch takes every step not listed above it.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Reports how the start of a mediation went, and the bids it requests from other networks.</summary>
public sealed class MediationStartReports(IAnalytics analytics, params MediationInitStep[] steps) : IMediationInitializationAnalytics
{
    public void SendMediationInit(MediationInitStep step, string mediationName, string version)
    {
        if (Array.IndexOf(steps, step) < 0) return;
        var name = step switch
        {
            MediationInitStep.Start => "med_sdk_init",
            MediationInitStep.Success => "med_sdk_init_success",
            _ => "med_sdk_init_error",
        };
        analytics.SendEvent(name, new Dictionary<string, object> { ["med"] = mediationName, ["ver"] = version }, force: true);
    }

    public void SendCustomAdapterAdRequest(AdapterRequestStep step, CustomAdapterRequestAdData request)
    {
        Dictionary<string, object> parameters = new() { ["med"] = request.Mediation, ["adapter"] = request.Adapter };
        if (step == AdapterRequestStep.Fail) (parameters["errcode"], parameters["errtext"]) = (request.ErrorCode, request.ErrorMessage);
        if (step != AdapterRequestStep.Start) parameters["time"] = request.Time.ToString(CultureInfo.InvariantCulture);
        // The request's own data may overwrite the parameters set so far, but the ad unit is
        // written after it and wins if it is not empty.
        if (request.Data != null) CSharpUtility.Add(parameters, request.Data, overwrite: true);
        if (!string.IsNullOrEmpty(request.AdUnitId)) parameters["adUnitId"] = request.AdUnitId;
        var name = step switch
        {
            AdapterRequestStep.Start => "request",
            AdapterRequestStep.Success => "response",
            AdapterRequestStep.Fail => "response_error",
            _ => "response_timeout",
        };
        // A failed request for a rewarded video becomes "custom_ad_reward_response_error".
        analytics.SendEvent($"custom_ad_{AdReports.WordFor(request.AdType)}_{name}", parameters);
    }
}
