using Spindrift.Dormant;

namespace Spindrift.Tests;

public class ProviderTests
{
    static readonly TypesAndFilters s_both = new([typeof(ResourceModel), typeof(ProductModel)]);

    [Fact]
    public void Requests_are_served_in_turn_and_one_that_throws_holds_up_no_other()
    {
        using var game = TestGame.Start();
        game.Expect("no such file", times: 1);
        var source = new Source();
        var heard = new List<string>();
        source.OnModelsLoadingComplete += (_, answer) => heard.Add($"{answer.requestId} {answer.models != null}");
        source.BeginLoadModels(s_both, "first");
        source.BeginLoadModels([], "throws");
        source.BeginLoadModels(s_both, "last");
        Assert.Empty(heard);
        source.Answer([]);
        source.Answer([]);
        Assert.Equal(["first True", "throws False", "last True"], heard);
        Assert.False(source.IsBusy);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Several_sources_answer_as_one_and_fail_as_one(bool isWell)
    {
        using var game = TestGame.Start();
        Source resources = new(), products = new();
        var all = GEModulesFactory.CreateCompositeModelProvider(new Dictionary<Type, AbstractModelProvider>
        {
            [typeof(ResourceModel)] = resources, [typeof(ProductModel)] = products,
        });
        var answers = new List<ModelsByType?>();
        all.Load(s_both, answer => answers.Add(answer.models));
        products.Answer(isWell ? new() { [typeof(ProductModel)] = new List<ProductModel>() } : null);
        Assert.Empty(answers);
        resources.Answer(new() { [typeof(ResourceModel)] = new List<ResourceModel>() });
        Assert.Equal(isWell ? 2 : null, Assert.Single(answers)?.Count);

        var isSaved = false;
        all.Save([], answer => isSaved = answer.IsSuccess);
        Assert.True(isSaved);
    }

    [Fact]
    public void A_second_load_joins_the_first_and_a_reset_abandons_it()
    {
        using var game = TestGame.Start();
        var source = new Source();
        var models = new BaseGEModelManager([typeof(ResourceModel)], isBuildModelsMap: false, source);
        var heard = new List<LoadingState>();
        models.loadingEventHandler += (_, e) => heard.Add(e.state);
        models.load();
        models.resetGEModels();
        models.load();
        models.load();
        source.Answer(null);
        source.Answer(new() { [typeof(ResourceModel)] = new[] { new ResourceModel(1, "gold") } });
        Assert.Equal([LoadingState.complete], heard);
        Assert.Equal(1, models.Named<ResourceModel>("gold")!.Id);
    }

    [Fact]
    public void A_driver_and_a_wrapper_store_what_is_not_filtered_and_tell_of_a_full_disk()
    {
        var disk = new WatchedStorage();
        using var game = TestGame.Start(new Devices { Storage = disk });
        game.Expect("WriteInFile", times: 1);
        var driver = new FileModelProviderStorageDriver(failOnAbsense: false, skipBundledFile: true);
        driver.init("names.txt", -1, shouldUpdate: false);
        var provider = new SaveFiltratingModelProvider(driver, new Names(), [typeof(ProductModel)]);
        var heard = new List<object?>();
        ModelsByType Both() => new()
        {
            [typeof(ResourceModel)] = new[] { new ResourceModel(1, "gold") },
            [typeof(ProductModel)] = new[] { new ProductModel(1, "boat") },
        };
        provider.Load(s_both, answer => heard.Add(answer.models));
        provider.Save(Both(), answer => heard.Add(answer.IsSuccess));
        provider.Load(s_both, answer => heard.Add(answer.getModels<ResourceModel>()!.Single().Name));
        provider.Delete(Both(), answer => heard.Add(answer.IsSuccess));
        game.Finish();
        disk.IsFull = true;
        provider.Save(Both(), answer => heard.Add(answer.IsSuccess));
        game.Finish();
        disk.IsFull = false;
        Assert.Equal([null, true, "gold", false, false], heard);
    }

    /// <summary>Answers when the test says.</summary>
    sealed class Source : AbstractModelProvider
    {
        public override List<Type> SupportedTypes => [];

        public void Answer(ModelsByType? models) => FinishLoad(models);

        protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest)
        {
            if (loadingRequest.modelTypesAndFilters.Count == 0) throw new IOException("no such file");
        }
    }

    /// <summary>Stores nothing but names, and cannot delete.</summary>
    sealed class Names : AbstractModelProviderStrategyWrapper
    {
        public override Type[] ModelTypes => [typeof(ResourceModel)];

        public override AbstractModelProviderStrategy? GetStrategyForType(Type type) => null;

        public override void beginLoadModels(TypesAndFilters modelTypesAndFilters, object data) =>
            OnModelsLoaded(new() { [typeof(ResourceModel)] = new[] { new ResourceModel(1, (string)data) } });

        public override void beginPrepareModels(ModelsByType models) =>
            OnModelsPrepared(string.Concat(models.Values.SelectMany(list => list.Cast<GEModel>()).Select(model => model.Name)));

        public override void beginPrepareDeletion(ModelsByType models) => OnDeletionPrepared(null);
    }
}
