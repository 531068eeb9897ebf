using System.Collections;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>Refuses what a copy would silently get wrong.</summary>
sealed partial class Copier
{
    void Check(Component from, Component to)
    {
        var copied = Settings.Copied(from.GetType());
        foreach (var field in Settings.All(from.GetType()).Except(copied))
        {
            // The copy's constructor made an object of its own here, which would never be shown, while the original's stands in the tree.
            if (Parts(field, from).Any(part => part != from && _twins.ContainsKey(part)) && Parts(field, to).Any(IsDetached))
                throw Refusal(from, $"{field.Name} would point at something outside of the copy. Make it [Stored] and not readonly");
        }
        var made = _twins.Keys.OfType<SceneObject>().FirstOrDefault(o => o.Maker == from);
        if (made != null && !copied.SelectMany(field => Parts(field, from)).Any(part => ObjectOf(part)?.Maker == from))
            throw Refusal(from, $"it would make {made.Name} a second time when it wakes. Remember that in a [Stored] field");
        if (Given(from) > Given(to)) throw Refusal(from, "what it was told to follow would be lost. Follow in Wake");

        static int Given(Component c) => c.Followers?.Count(static follower => !follower.IsFromWake) ?? 0;
    }

    bool IsDetached(EngineObject part) => !_twins.ContainsValue(part);

    static SceneObject? ObjectOf(EngineObject part) => part as SceneObject ?? (part as Component)?.Object;

    /// <summary>The objects and components that a field holds, directly or in a collection.</summary>
    static IEnumerable<EngineObject> Parts(FieldInfo field, Component holder) => field.GetValue(holder) switch
    {
        EngineObject part => part is SceneObject or Component ? [part] : [],
        IDictionary map => map.Values.OfType<EngineObject>().Where(static part => part is SceneObject or Component),
        IReadOnlyCollection<EngineObject> many => many.Where(static part => part is SceneObject or Component),
        _ => [],
    };

    static InvalidOperationException Refusal(Component c, string why) =>
        new($"{c.GetType().Name} cannot be copied: {why}, or build a fresh tree with a function");
}
