/*
 * Covers the ways to reach a shared object: services registered with ComponentProvider and found
 * through D.I, components found on the registry's own object or in the scene, Singleton classes
 * that are found or made on demand, and settings loaded by name from Resources. The registry and
 * the single instances are shared by all code of a game, so each test gets a fresh TestGame and
 * disposes it. The small types below exist to give the lookups something to tell apart.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class RegistryTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    interface IBase;

    interface IFirst : IBase;

    interface ISecond : IBase;

    sealed class Plain : IFirst, ISecond;

    sealed class Part : Component;

    sealed class Manager : Singleton<Manager>;

    sealed class Other : Singleton<Other>;

    sealed class Sheet : SingletonDatasheet<Sheet>;

    [Fact]
    public void A_service_is_found_under_its_type_or_one_that_it_can_stand_for()
    {
        Plain a = new(), b = new(), c = new();
        ComponentProvider.RegisterComponent(typeof(IFirst), a);
        Assert.Same(a, D.I<IFirst>());
        Assert.Same(a, D.I<IBase>());
        // Although the object implements ISecond as well, it was registered as IFirst. What counts
        // is the type of the registration, not the class of the object.
        Assert.Null(D.I<ISecond>());

        ComponentProvider.RegisterComponent(typeof(ISecond), b);
        ComponentProvider.RegisterComponent(typeof(IFirst), c);
        // The later service has replaced the first one under IFirst, and the lookup by the base
        // type must follow instead of keeping its earlier answer.
        Assert.Same(c, D.I<IBase>());

        // An entry of null under the base type itself is an answer too: it stops the search among
        // the derived types, where two services are still registered.
        ComponentProvider.RegisterComponent(typeof(IBase), null);
        Assert.Null(D.I<IBase>());
    }

    [Fact]
    public void The_first_component_of_a_class_stays_registered()
    {
        Part a = new(), b = new();
        // Null does not take the place, so the component registered next still gets it.
        Assert.Null(ComponentProvider.RegisterComponent(typeof(Part), null));
        Assert.Same(a, ComponentProvider.RegisterComponent(typeof(Part), a));
        // The call returns the component that stays registered, which need not be the one passed
        // in. Services behind an interface are replaced instead, as the test above shows.
        Assert.Same(a, ComponentProvider.RegisterComponent(typeof(Part), b));
        Assert.Same(a, D.I<Part>());
    }

    [Fact]
    public void Components_on_the_registrys_own_object_need_no_registration()
    {
        var part = new Part();
        _game.Add(new SceneObject("Services") { new ComponentProvider(), part });
        Assert.Same(part, D.I<Part>());
        // The manager is made on the object that holds the ComponentProvider, and a second call
        // returns the same one. A class that is no component is refused.
        var single = ComponentProvider.RegisterInSingleScope(typeof(Manager));
        Assert.Same(part.Object, single!.Object);
        Assert.Same(single, ComponentProvider.RegisterInSingleScope(typeof(Manager)));
        Assert.Throws<ArgumentException>(() => ComponentProvider.RegisterInSingleScope(typeof(Plain)));
    }

    [Fact]
    public void A_component_may_be_found_in_the_scene_when_it_is_the_only_one()
    {
        Assert.Null(ComponentProvider.GetOrFindComponent(typeof(Part)));
        var scene = _game.Add(new SceneObject("A") { new Part(), new Part() });
        // Nothing is chosen among several candidates; the message gives their number.
        var e = Assert.Throws<InvalidOperationException>(() => ComponentProvider.GetOrFindComponent(typeof(Part)));
        Assert.Equal($"ComponentProvider unable to provide {typeof(Part).FullName}: we have 2 objects", e.Message);

        _game.Game.DestroyNow(scene.Components[0]);
        var only = ComponentProvider.GetOrFindComponent(typeof(Part));
        // The component found before is remembered, so a second one in the scene no longer leads
        // to the exception.
        scene.Add(new Part());
        Assert.Same(scene.Components[0], only);
        Assert.Same(only, ComponentProvider.GetOrFindComponent(typeof(Part)));
    }

    [Fact]
    public void A_single_instance_is_found_or_made_and_ends_with_the_game()
    {
        // Asking HasInstance makes nothing, whereas the Instance getter below does.
        Assert.False(Manager.HasInstance);
        var made = Manager.Instance!;
        Assert.Equal($"(singleton) {typeof(Manager).FullName}", made.Object.Name);
        Assert.Same(made, Manager.Instance);
        made.Object.Destroy();
        // Destroy takes effect with the frame, so the old instance is gone before another one is
        // put into the scene.
        _game.Step();

        var found = new Manager();
        _game.Add(new SceneObject("A") { found, new Immortal() });
        _game.Step();
        Assert.Same(found, Manager.Instance);
        Assert.True(found.Object.OutlivesScenes);

        _game.Game.DestroyNow(found.Object);
        // After this end the getter gives null instead of making a new instance. That holds for
        // this class alone: Other is still made on demand.
        Assert.Null(Manager.Instance);
        Assert.NotNull(Other.Instance);
    }

    [Fact]
    public void Nobody_is_revived_while_the_game_ends()
    {
        var late = new Asker();
        _game.Add(new SceneObject("A") { late, new Manager() });
        // The game is ended here so that the results can be read, and again by the Dispose of the
        // test class, so a second call has to be harmless.
        _game.Dispose();
        Assert.Equal((true, null), (late.WhenQuitting != null, late.WhenDestroyed));
    }

    [Fact]
    public void Settings_are_found_by_the_name_of_their_class()
    {
        // Without a resource of that name there is no instance, and this null is not remembered:
        // once registered, the sheet is found.
        Assert.Null(Sheet.Instance);
        var sheet = new Sheet();
        Resources.Register("Sheet", sheet);
        Assert.Same(sheet, Sheet.Instance);

        // The resource is named after the class plus "Settings", so "PlainSettings" serves Plain.
        // Path is the folder of the asset, and empty when the asset has none.
        Resources.Register("PlainSettings", new DatasheetSettings { link = new("Plain", "Assets/Content/Plain.asset", "settings") });
        Assert.Equal("Assets/Content", DatasheetSettings.GetSettings(typeof(Plain))!.Path);
        Assert.Null(DatasheetSettings.GetSettings(typeof(Part)));
        Assert.Equal("", new DatasheetSettings { link = new("Plain", "Plain.asset", "settings") }.Path);
    }

    sealed class Asker : Component
    {
        public Manager? WhenQuitting, WhenDestroyed;

        /// <summary>
        /// At this point the manager still exists and must be found.
        /// </summary>
        protected override void Quitting() => WhenQuitting = Manager.Instance;

        protected override void Destroyed()
        {
            // Removes the manager first, so the next line shows whether asking for it during the
            // end would make a new one.
            Game.DestroyNow(Manager.Instance!);
            WhenDestroyed = Manager.Instance;
        }
    }
}
