namespace Spindrift.Framework;

/// <summary>Adds destinations to counters and slots that do not have them. For a currency, they also provide its icon.</summary>
public sealed class RewardTargets(IUIFreezeResourceController freezer) : IRewardTargets
{
    const float IconSize = 96;

    /// <summary>Adds a destination to an object that is being built: <c>RewardTargets.Mark(button, "Quests")</c>.</summary>
    public static SceneObject Mark(SceneObject target, string name)
    {
        if (target.Get<FlyingRewardDestination>() is { } known)
        {
            known.Rename(name == "" ? [] : [name]);
            return target;
        }
        if (name == "") return target;
        var destination = new FlyingRewardDestination { destinationNames = [name], notify = target.Get<PanelItemAnimatableBehaviour>() };
        target.Add(destination);
        if (CurrencyIcons.Of(name) == "") return target;
        return target.With(new ToDestinationTweenProvider
        {
            destination = destination, view = () => new Icon(CurrencyIcons.Of(name)).In(Box.Of(IconSize, IconSize)),
        });
    }

    public void Enter(SceneObject target, string name) => Mark(target, name);

    public long? FrozenAmount(string code) => freezer.GetRepresentation(code) is { IsFreezed: true } frozen ? frozen.Value : null;
}
