namespace Spindrift.PublisherSdk;

/// <summary>The events that each of four analytics back ends must not send, as JSON.</summary>
public sealed class FilterData : AbstractRemoteData<FilterData>
{
    public const string AppMetricaKey = "AMEventsFilter", AppsFlyerKey = "AFEventsFilter", FirebaseKey = "FBSEventsFilter",
        QuillmetricsKey = "QuillEventsFilter";

    /// <summary>A filter that blocks nothing.</summary>
    public const string DefaultValue = """{"BlockedEvents":[""]}""";

    public const string QuillDefaultFilter =
        """{"BlockedEvents":["ad_banner_request","ad_inter_request","ad_inter_response","ad_inter_try_show","ad_inter_needed","""
        + "\"ad_reward_request\",\"ad_reward_response\",\"ad_reward_try_show\",\"custom_ad_banner_request\",\"custom_ad_banner_response\","
        + "\"custom_ad_reward_request\",\"custom_ad_reward_response\",\"custom_ad_inter_request\",\"custom_ad_inter_response\","
        + "\"screen_show\",\"screen_action\",\"cmp_choice\",\"anr_detected\",\"anr_false_positive_detected\",\"remote_config_request\","
        + "\"remote_config_response\",\"remote_config_response_error\",\"remote_config_update\"]}";

    public string? AppMetricaAnalyticsFilter = DefaultValue, AppsFlyerAnalyticsFilter = DefaultValue,
        FirebaseAnalyticsFilter = DefaultValue, QuillmetricsFilter = QuillDefaultFilter;

    public override bool IsPermanent => false;

    public override void Fill(RemoteFields remote)
    {
        remote.Read(AppMetricaKey, ref AppMetricaAnalyticsFilter);
        remote.Read(AppsFlyerKey, ref AppsFlyerAnalyticsFilter);
        remote.Read(FirebaseKey, ref FirebaseAnalyticsFilter);
        remote.Read(QuillmetricsKey, ref QuillmetricsFilter);
    }
}
