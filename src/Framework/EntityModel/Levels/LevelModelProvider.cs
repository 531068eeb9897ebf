namespace Spindrift.Framework;

/// <summary>Provides the campaign's levels. It saves nothing, since progress is part of the player's data.</summary>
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
