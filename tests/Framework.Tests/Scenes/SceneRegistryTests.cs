/*
 * Checks how services and scene contexts are looked up in a running game. Resolver finds a
 * component by its class or interface even when it was not registered, and S.DI also heeds whether
 * its object is active. Contexts are chosen by name through static calls.
 */
namespace Spindrift.Tests;

public sealed class SceneRegistryTests
{
    [Fact]
    public void A_service_is_found_by_what_it_can_stand_for_and_only_while_its_object_lives()
    {
        using var game = TestGame.Start();
        Resolver.D = new DIResolver();
        var service = new Service();
        var home = game.Add(new SceneObject { service });
        Assert.Same(service, Resolver.Find<Service>());         // searched, since nobody registered it
        Assert.Same(service, Resolver.Find<IService>());

        // The object is only switched off here, so the lookup still succeeds when inactive objects
        // are allowed; once it is destroyed, that fails too.
        home.ActiveSelf = false;
        Assert.Null(S.DI<IService>());
        Assert.Same(service, S.DI<IService>(onlyActive: false));

        game.Game.DestroyNow(home);
        Assert.Null(S.DI<IService>(onlyActive: false));
        // Plain is no Component and has no scene object, so Resolver finds it but S.DI does not.
        var lasting = Services.Add<IService>(new Plain());
        Assert.Same(lasting, Resolver.Find<IService>());
        Assert.Null(S.DI<IService>());
    }

    [Fact]
    public void One_context_is_active_also_when_it_comes_later_than_its_call()
    {
        using var game = TestGame.Start();
        List<string> added = [];
        SceneContext.OnContextAdded += added.Add;
        var first = game.Add(new SceneObject { new SceneContext { contextName = "first" } });
        // No such context exists yet, so the name must be remembered until one is added.
        SceneContext.SetActiveContext("second");
        var second = game.Add(new SceneObject { new SceneContext { contextName = "second" } });
        Assert.Equal((false, true), (first.Active, second.Active));
        SceneContext.SetActiveContext("first");
        Assert.Equal((true, false), (first.Active, second.Active));
        Assert.Equal(["first", "second"], added);
    }

    interface IService : ISceneComponent;

    sealed class Service : Component, IService;

    sealed class Plain : IService;
}
