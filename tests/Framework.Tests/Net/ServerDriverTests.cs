/*
 * Loads the models through a storage driver whose first two requests fail, and checks that only a
 * driver told to retry reaches the third, while the caller hears one result either way.
 */
using Spindrift.Dormant;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class ServerDriverTests : OnlineTest, ServerStorageApi.IFocusGroupProvider
{
    const string Models = "/webgl/models";

    public int GetCurrentFocusGroup() => 1;

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 1)]
    public void The_models_are_asked_for_again_only_by_a_driver_that_was_told_to(bool retries, int calls)
    {
        // With retries the third call succeeds and gives models. Without them the single failure
        // arrives as null models.
        Studio.Faults.Add(Models, Fault.ServerError, times: 2);
        Game.Allow("500");
        var driver = new AllGEModels_Server_StorageDriver(new ServerStorageApi(Studio.Server.Url, this), retries);
        List<bool> heard = [];
        var source = new GEModulesFactory().CreateJsonModelProvider(driver);
        source.Load(new([typeof(ResourceModel)]), answer => heard.Add(answer.models != null));
        Until(() => heard.Count > 0);
        Assert.Equal((retries, calls), (Assert.Single(heard), Studio.Calls(Models).Count));
    }
}
