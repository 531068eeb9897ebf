using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>What all screens of the daily quests share.</summary>
public static class DailyQuestExtensions
{
    public const string TitleLocKeyPrefix = "daily_quest_", PointIcon = "questPoint";

    public static string TitleLocKey(this DailyQuestTemplateData? template) => template is null ? "" : TitleLocKeyPrefix + template.Id;

    /// <summary>With the target in it, so that the words cannot differ from the document.</summary>
    public static string Title(this DailyQuestTemplateData template, DailyQuestInstance? quest) =>
        Loc.Format(template.TitleLocKey(), quest?.targetValue ?? template.TargetValue);

    public static ProductModel? GetProductByRewardGrade(this DailyQuestsManager? manager, string rewardGrade) =>
        manager.GetProductByName(manager?.Config.RewardsByGrade.GetValueOrDefault(rewardGrade));

    public static ProductModel? GetProductByName(this DailyQuestsManager? manager, string? productName) =>
        manager is null ? null : Products.Named(productName);

    /// <summary>Lets what a claim has granted fly from the object to the counters.</summary>
    internal static void FlyFrom(this BuyResult result, SceneObject? origin)
    {
        if (result is not { success: true, affectedResources: { } goods }) return;
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        if (origin != null) Goods.Fly(origin, [.. goods.Select(static good => (good.Key, (long)good.Value))]);
    }

    /// <summary>Swells and sinks without end, or comes to rest.</summary>
    internal static void Pulse(this SceneObject o, bool isOn, float scale, float seconds)
    {
        o.CancelTweens();
        o.Scale = System.Numerics.Vector3.One;
        if (isOn) o.ScaleTo(scale, seconds).Ease(Ease.SineInOut).PingPong().Unscaled();
    }

    /// <summary>A clock and the time left in a dark pill.</summary>
    internal static SceneObject TimerPill(Box box, float height, SceneObject time) => WellFace.Pill().In(box,
        new Icon(Icons.Clock).At(-4, 0, height, height), new Row().In(Box.Fill(left: height, right: height / 5), time));
}
