namespace Spindrift.Modes;

static class DuelTuning
{
    /// <summary>The lobby keeps asking whether the duel is open, so the block is looked up once for each document.</summary>
    sealed class Kept
    {
        public GameParametersCollection? Document;
        public GameParametersCollection Block = GameParametersCollection.empty;
    }

    /// <summary>The block "duel" of the parameters, as it is now; empty in a game without them.</summary>
    internal static GameParametersCollection Block
    {
        get
        {
            var (kept, documents) = (Game.Shared<Kept>(), Resolver.Find<ServerJsonParametersManager>());
            var document = documents?[ServerParameterTypes.Parameters].Data;
            if (document == kept.Document) return kept.Block;
            kept.Document = document;
            return kept.Block = document?[DuelTableConfig.BlockKey] ?? GameParametersCollection.empty;
        }
    }
}
