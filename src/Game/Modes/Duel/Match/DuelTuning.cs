namespace Spindrift.Modes;

static class DuelTuning
{
    /// <summary>Caches the settings for each version of the document, since the lobby checks them constantly.</summary>
    sealed class Kept
    {
        public GameParametersCollection? Document;
        public GameParametersCollection Block = GameParametersCollection.empty;
    }

    /// <summary>The current parameters "duel"; empty in a game without parameters.</summary>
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
