namespace Spindrift.Framework;

/// <summary>The source of the campaign's levels. It writes nothing: the player's way through them is player data.</summary>
public sealed class LevelModelProvider : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [typeof(LevelModel)];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest)
    {
        var collection = LevelModelsCollection.Instance;
        collection?.Init();
        FinishLoad(new() { [typeof(LevelModel)] = new List<LevelModel>(collection?.Levels ?? []) });
    }
}
