using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Helpers shared by the screens of the daily quests.</summary>
public static class DailyQuestExtensions
{
    public const string TitleLocKeyPrefix = "daily_quest_", PointIcon = "questPoint";

    public static string TitleLocKey(this DailyQuestTemplateData? template) => template is null ? "" : TitleLocKeyPrefix + template.Id;

    /// <summary>A quest's title. It includes the target, so that the text cannot differ from the document.</summary>
    public static string Title(this DailyQuestTemplateData template, DailyQuestInstance? quest) =>
        Loc.Format(template.TitleLocKey(), quest?.targetValue ?? template.TargetValue);

    public static ProductModel? GetProductByRewardGrade(this DailyQuestsManager? manager, string rewardGrade) =>
        manager.GetProductByName(manager?.Config.RewardsByGrade.GetValueOrDefault(rewardGrade));

    public static ProductModel? GetProductByName(this DailyQuestsManager? manager, string? productName) =>
        manager is null ? null : Products.Named(productName);

    /// <summary>Animates the goods granted by a claim from an object to the counters.</summary>
    internal static void FlyFrom(this BuyResult result, SceneObject? origin)
    {
        if (result is not { success: true, affectedResources: { } goods }) return;
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        if (origin != null) Goods.Fly(origin, [.. goods.Select(static good => (good.Key, (long)good.Value))]);
    }

    /// <summary>Starts an endless pulse, or brings it to rest.</summary>
    internal static void Pulse(this SceneObject o, bool isOn, float scale, float seconds)
    {
        o.CancelTweens();
        o.Scale = System.Numerics.Vector3.One;
        if (isOn) o.ScaleTo(scale, seconds).Ease(Ease.SineInOut).PingPong().Unscaled();
    }

    /// <summary>A dark pill with a clock and the time left.</summary>
    internal static SceneObject TimerPill(Box box, float height, SceneObject time) => WellFace.Pill().In(box,
        new Icon(Icons.Clock).At(-4, 0, height, height), new Row().In(Box.Fill(left: height, right: height / 5), time));
}
