namespace Spindrift.Modes;

static class DuelTuning
{
    /// <summary>The block "duel" of the parameters, as it is now; empty in a game without them.</summary>
    internal static GameParametersCollection Block =>
        Resolver.Find<ServerJsonParametersManager>()?["parameters"].Data["duel"] ?? GameParametersCollection.empty;
}
