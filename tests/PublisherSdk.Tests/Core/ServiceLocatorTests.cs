/*
 * Tests a `ServiceLocator` made for the purpose, apart from the one behind `Orbisk`: how contracts
 * are bound and resolved, and how installers run. `Part` records the locators it is introduced to,
 * and `Installer<T>` turns a lambda into an installer. The `TestSdk` supplies the game on which
 * expected errors are announced, which has to happen before the call that logs them.
 */
namespace Spindrift.Tests;

public sealed class ServiceLocatorTests : IDisposable
{
    readonly TestSdk _sdk = new();
    readonly ServiceLocator _locator = new();

    interface IPart;

    public void Dispose()
    {
        // The locator goes first, while the game around it is still there.
        _locator.Dispose();
        _sdk.Dispose();
    }

    [Fact]
    public void A_singleton_is_made_once_when_it_is_asked_for_and_a_transient_each_time()
    {
        _sdk.Game.Expect("Singleton already registered for Part");
        _locator.Bind<IPart>().AsSingleton<Part>();
        var part = (Part)_locator.Resolve<IPart>()!;
        // Binding a second singleton logs the announced error and leaves the first instance in
        // place.
        _locator.Bind<IPart>().AsSingleton<Part>();
        Assert.Same(part, _locator.Resolve<IPart>());
        // One entry, although the part was resolved twice: dependencies are handed over when the
        // instance is made, not at each request.
        Assert.Equal([_locator], part.Introduced);

        // Unlike a second singleton, a transient replaces the earlier binding without an error.
        _locator.Bind<IPart>().AsTransient<Part>();
        Assert.NotSame(_locator.Resolve<IPart>(), _locator.Resolve<IPart>());
    }

    [Fact]
    public void What_is_not_bound_is_quietly_absent_and_misuse_is_an_error()
    {
        Assert.Null(_locator.Resolve<IPart>());
        // A frame passes before the errors are announced, so the quiet miss above is judged
        // without them.
        _sdk.Game.Step();

        _sdk.Game.Expect("No resolve strategy was presented for IPart");
        _sdk.Game.Expect("No option to resolve single instance for IPart");
        _sdk.Game.Expect("No option for resolve many for Part");
        Assert.Null(_locator.Bind<IPart>().Resolve());
        // Instances that are added form a list, so asking for a single one gives null and an
        // error. The reverse holds below: a single binding gives an empty list.
        _locator.Bind<IPart>().AddInstance(new Part());
        Assert.Null(_locator.Resolve<IPart>());
        _locator.Bind<Part>().FromInstance(new Part());
        Assert.Empty(_locator.ResolveMany<Part>());
        Assert.Throws<InvalidCastException>(() => _locator.Bind<Part>().AddInstance(new Part()));
    }

    [Fact]
    public void Many_are_found_in_the_order_in_which_they_were_bound()
    {
        Part first = new(), second = new(), third = new();
        _locator.Bind<Part>().FromInstance(first);
        Assert.Equal([first], _locator.ResolveMany<IPart>());
        // `second` is added twice and found once. Now that `IPart` has a list of its own,
        // `ResolveMany` no longer finds `first`, which is bound as `Part`; `ResolveAll` finds both
        // kinds.
        foreach (var part in (Part[])[second, third, second]) _locator.Bind<IPart>().AddInstance(part);
        Assert.Equal([second, third], _locator.ResolveMany<IPart>());
        Assert.Equal([first, second, third], _locator.ResolveAll<IPart>());
        _locator.UnBind<Part>();
        Assert.Same(second, _locator.ResolveInterface<IPart>());
    }

    [Fact]
    public void A_subscriber_hears_of_the_next_binding_alone()
    {
        List<IPart?> heard = [];
        var part = new Part();
        // The handler resolves within the call, so it must run after the instance has been set,
        // not when `Bind` is called.
        _locator.SubscribeToBind<IPart>(binding => heard.Add(binding.Resolve()));
        _locator.Bind<IPart>().FromInstance(part);
        _locator.Bind<IPart>().FromInstance(new Part());
        Assert.Equal([part], heard);
    }

    [Fact]
    public void Installers_run_once_by_priority_and_one_that_throws_stops_no_other()
    {
        // Once, although the installers are processed twice: one that has thrown is not tried
        // again.
        _sdk.Game.Expect("planted", times: 1);
        List<string> had = [];
        _locator.AddInstaller(new Installer<int>(InstallerPriority.Service, () => had.Add("a")));
        // Has the same closed type as the one before, `Installer<int>`, and is therefore ignored.
        _locator.AddInstaller(new Installer<int>(InstallerPriority.Service, () => had.Add("twin")));
        _locator.AddInstaller(new Installer<long>(InstallerPriority.Service, () => had.Add("b")));
        _locator.AddInstaller(new Installer<char>(InstallerPriority.Module, static () => throw new InvalidOperationException("planted")));
        _locator.AddInstaller(new Installer<byte>(InstallerPriority.Module, () => had.Add("module")));
        _locator.AddInstaller(new Installer<bool>(InstallerPriority.Instant, () => had.Add("instant")));
        Assert.Equal(["instant"], had);
        _locator.ProcessInstallers();
        _locator.ProcessInstallers();
        // The instant one ran while it was added. The module comes before the services although it
        // was added after them, and "a" and "b" keep their order.
        Assert.Equal(["instant", "module", "a", "b"], had);
    }

    sealed class Part : IPart, IResolvable
    {
        public List<IServiceLocator> Introduced { get; } = [];

        public void ResolveDependencies(IServiceLocator serviceLocator) => Introduced.Add(serviceLocator);
    }

    /// <summary>The locator knows installers by their class: the type argument makes as many as a test needs.</summary>
    sealed class Installer<T>(InstallerPriority priority, Action install) : AbstractServiceInstaller
    {
        public override InstallerPriority Priority => priority;

        protected override void Install() => install();
    }
}
