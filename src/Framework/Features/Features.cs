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
        var all = Game.Shared<Shared>().All = [.. features];
        foreach (var feature in all) feature.Declare(scenes);
        scenes.RegisterLater(() =>
        {
            foreach (var (name, build) in all.SelectMany(static feature => feature.Gallery))
            {
                if (scenes.Knows(name)) throw new InvalidOperationException($"Two scenes are named \"{name}\"");
                scenes.Register(name, build);
            }
        });
    }
}
