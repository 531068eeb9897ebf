/*
 * Follows the start of the SDK: the order of its modules, its patience with slow ones, callers
 * that come during or after it, and modules it refuses. Modules are `Probe` objects that write to
 * `_had` when they are initialized and again afterwards, so that the order of calls can be
 * compared as a list. They have to be added after the `TestSdk` is made and before it starts. The
 * last test leaves modules aside and runs a `ServicesInitializer` on services whose answers it
 * gives by hand.
 */
namespace Spindrift.Tests;

public sealed class StartTests
{
    readonly List<string> _had = [];

    [Fact]
    public void Modules_start_in_their_order_and_take_no_frame_that_they_do_not_need()
    {
        using var sdk = new TestSdk();
        List<float> progress = [];
        Orbisk.InitializationProgress += part => progress.Add(MathF.Round(part, 2));
        Orbisk.InvokeAfterInitialize(() => _had.Add("ready"));
        // Added first but started last: the order comes from the module type, not from the order
        // of adding.
        Add(ModuleType.Debug);
        Add(ModuleType.Att);
        Add(ModuleType.Analytics);
        sdk.Start();

        // No frame has been stepped here. The second round begins when the three modules have been
        // initialized, and the callback comes last.
        Assert.Equal(["Att", "Analytics", "Debug", "after Att", "after Analytics", "after Debug", "ready"], _had);
        Assert.Equal([0.1f, 0.4f, 0.7f, 1, 1, 1], progress);
        // After the start a callback runs at once. If it were put off, or if the repeated start
        // ran the modules again, the list would not be empty.
        Orbisk.InvokeAfterInitialize(_had.Clear);
        Orbisk.Initialize();
        Assert.Empty(_had);
        Assert.Contains("Orbisk:W: Orbisk already initialized", sdk.Log);
    }

    [Fact]
    public void A_module_that_throws_costs_nothing_and_a_slow_one_only_its_patience()
    {
        using var sdk = new TestSdk();
        sdk.Game.Expect("planted", times: 1);
        Add(ModuleType.Att, static () => throw new InvalidOperationException("planted"));
        Add(ModuleType.Analytics, static () => Wait.RealSeconds(20));
        Add(ModuleType.Advertising);
        // The 20-second module is given about 3 seconds, then the start goes on without it; the
        // one that throws adds no delay.
        Assert.InRange(sdk.Start().Finish(), 2.9f, 3.1f);
        Assert.True(Orbisk.ModulesInitializer.IsModuleInitialized(ModuleType.Advertising));
        Assert.False(Orbisk.ModulesInitializer.IsModuleInitialized(ModuleType.Analytics));

        // 3 and 18 seconds exceed 20: the slow module was left running and still completes.
        sdk.Game.Play(18);
        Assert.True(Orbisk.ModulesInitializer.IsModuleInitialized(ModuleType.Analytics));
    }

    [Fact]
    public void Whoever_asks_during_the_start_waits_for_its_end()
    {
        using var sdk = new TestSdk();
        Add(ModuleType.Att, static () => Wait.RealSeconds(1));
        sdk.Start();
        // This caller joins the start in progress. It is unfinished after 0.9 seconds and finished
        // after 1.1, and the module has run once.
        var second = Orbisk.Runner.Run(Orbisk.InitializeEnumerator());
        sdk.Game.Play(0.9f);
        Assert.False(second.IsDone);
        sdk.Game.Play(0.2f);
        Assert.True(second.IsDone);
        Assert.Equal(["Att", "after Att"], _had);
    }

    [Fact]
    public void An_inactive_module_has_no_turn_and_a_second_or_late_one_is_refused()
    {
        using var sdk = new TestSdk();
        sdk.Game.Expect("Att initializer already added!");
        sdk.Game.Expect("modules already initialized");
        Assert.True(Orbisk.ModulesInitializer.TrySetModuleActive(ModuleType.Debug, false));
        Assert.Equal([true, true, false], (bool[])[Add(ModuleType.Debug), Add(ModuleType.Att), Add(ModuleType.Att)]);
        sdk.Start();
        // Switching a module off skips its `Initialize` but not its `PostInitialize`, and its
        // adding was accepted.
        Assert.Equal(["Att", "after Att", "after Debug"], _had);
        Assert.False(Add(ModuleType.Hub));
        Assert.False(Orbisk.ModulesInitializer.TrySetModuleActive(ModuleType.Att, false));
    }

    [Fact]
    public void A_hub_starts_each_service_once_and_is_ready_when_all_have_answered()
    {
        using var sdk = new TestSdk();
        sdk.Game.Expect("planted");
        sdk.Game.Expect("initialized with status Failed", times: 1);
        Service slow = new Slow(_had), broken = new Broken(_had), urgent = new Urgent(_had);
        var (hub, observer) = (new Hub(), Orbisk.ServiceLocator.Resolve<IInitObserver>()!);
        hub.OnInitialized += status => _had.Add($"{status}");
        observer.SubscribeToInitializer(slow, ModuleType.Analytics, "slow");
        // `slow` is passed twice and must be started once. `Urgent` comes first for its higher
        // priority, though it stands third.
        Orbisk.Runner.Run(hub.Initialize([slow, broken, urgent, slow], isTrackingEnabled: true));
        urgent.Answer();
        Assert.Equal(["Urgent", "Broken", "Slow"], _had);

        slow.Answer();
        // The repeated answer must not announce the end again. The status is Failed because one
        // service threw, yet the other two remain available, the urgent one first.
        slow.Answer();
        Assert.Equal(["Urgent", "Broken", "Slow", "Failed"], _had);
        Assert.Equal([urgent, slow], hub.AvailableServices);
        Assert.Equal("slow", Assert.Single(Assert.Single(observer.Info.ModuleInfos).Records).Name);
    }

    /// <summary>
    /// Gives true if the module was accepted; a duplicate or one added after the start gives false.
    /// </summary>
    bool Add(ModuleType type, Func<object>? wait = null) => Orbisk.ModulesInitializer.AddInitializer(new Probe(type, _had, wait));

    sealed class Probe(ModuleType type, List<string> had, Func<object>? wait) : AbstractModuleInstaller
    {
        public override ModuleType Module => type;

        public override IEnumerator Initialize()
        {
            had.Add($"{type}");
            // The delegate is called here, while the module is starting, so one that throws leaves
            // `IsInitialized` false.
            if (wait != null) yield return wait();
            IsInitialized = true;
        }

        public override void PostInitialize() => had.Add($"after {type}");

        protected override void InstallModule() { }
    }

    sealed class Hub : ServicesInitializer;

    abstract class Service(List<string> had) : AbstractInitializable
    {
        public override int Priority => this is Urgent ? 1 : 0;

        public override void Initialize(bool isTrackingEnabled)
        {
            base.Initialize(isTrackingEnabled);
            // Written before the throw, so that `Broken` too shows up in the list as started.
            had.Add(GetType().Name);
            if (this is Broken) throw new InvalidOperationException("planted");
        }

        /// <summary>
        /// Reports success, and only when a test calls it: a service that is not answered for keeps
        /// the hub waiting.
        /// </summary>
        public void Answer() => InvokeOnServiceInitialized(InitializationStatus.Success);
    }

    sealed class Slow(List<string> had) : Service(had);

    sealed class Broken(List<string> had) : Service(had);

    sealed class Urgent(List<string> had) : Service(had);
}
