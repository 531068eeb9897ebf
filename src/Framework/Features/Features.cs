namespace Spindrift.Framework;

/// <summary>The features of the running game, in the order in which they start.</summary>
public static class Features
{
    sealed class Shared
    {
        public IReadOnlyList<Feature> All = [];
    }

    public static IReadOnlyList<Feature> All => Game.Shared<Shared>().All;

    /// <summary>Sets the features, and lets them declare their scenes.</summary>
    public static void Declare(IEnumerable<Feature> features)
    {
        var scenes = Game.Current.Scenes;
        foreach (var feature in Game.Shared<Shared>().All = [.. features])
        {
            feature.Declare(scenes);
            foreach (var (name, build) in feature.Gallery)
            {
                if (scenes.Knows(name)) throw new InvalidOperationException($"Two scenes are named \"{name}\"");
                scenes.Register(name, build);
            }
        }
    }
}
