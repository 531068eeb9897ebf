using System.Numerics;
using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>The whole game in its lobby, with popups and windows of the test's own, and a note of all that their callers hear.</summary>
public abstract class PopupTest : IDisposable
{
    private protected readonly TestGame _game = TestGame.Start();

    protected PopupTest()
    {
        // Without the question whether to leave, a back key that nothing here takes goes to nobody.
        var features = FeatureList.All().Where(static feature => feature is not LobbyPopupsFeature);
        var app = new SpindriftApp([.. features, new Probes(this)]) { Scene = LobbyContext.Name };
        Assert.True(app.Connect<IAdNetwork>(new HouseAds()).BeginAndLoad());
        _game.Play(1);
    }

    protected static PathAndBundleNamePair WindowLink => Bundled.Link(Bundled.Lobby, "Window");

    protected static PopupManager Manager => PopupManager.Instance!;

    protected static bool IsDark => Find.All<PopupBlackout>().Exists(static dark => dark.isShowed);

    protected List<string> Heard { get; } = [];

    /// <summary>The moment at which the popup "Faulty" and the window throw.</summary>
    protected string ThrowsIn { get; set; } = "";

    public void Dispose()
    {
        _game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Probe Top => Assert.IsType<Probe>(Manager.ActivePopup);

    protected static void ChangeScene() => Resolver.Need<SceneLoaderManager>().ReloadScene();

    /// <summary>The names of what can be seen among the windows, from back to front.</summary>
    protected static string Seen() => string.Join(' ', Manager.PopupParent!.Where(static o => o.ActiveSelf).Select(static o => o.Name));

    protected static PushButton Button(string text) => Find.All<PushButton>().Single(button => button.IsOn && button.Text == text);

    protected void Ask(string name, bool hides = true) => Resolver.Need<IPopupManager>().OpenPopup(
        name, _ => Throw(name, "opened"), _ => Heard.Add($"{name} closed"), _ => Heard.Add($"{name} aborted"), "test", hides);

    protected void Open(params string[] names)
    {
        foreach (var name in names) Ask(name);
        Settle();
    }

    protected void Settle()
    {
        for (var i = 0; i < 4 || Resolver.Need<SceneLoaderManager>().sceneLoading; i++)
        {
            _game.Finish();
            _game.Play(0.5f);
        }
    }

    protected void Back()
    {
        Assert.True(BackKey.Press());
        Settle();
    }

    protected void Tap(Control control) => Tap(control.Object.Box!.OnScreen.Centre);

    protected void Tap(Vector2 at)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            ((ScriptedInput)_game.Game.Devices.Input).Touch(at, phase);
            _game.Step();
        }
    }

    /// <summary>Nothing is open, the key goes to nobody, and a finger reaches the lobby.</summary>
    protected static void AssertFree()
    {
        Assert.False(Manager.IsPopupOpenedOrOpening);
        Assert.True(S.DI<LobbyIdleScenario>()!.IsCalm);
        Assert.Equal("", Seen());
        Assert.False(BackKey.Press());
        var play = Button("Play").Object;
        Assert.Same(play, Pointers.Receiver<IClickHandler>(play.Box!.OnScreen.Centre));
    }

    void Throw(string name, string moment)
    {
        if (name is "Faulty" or "Window" && moment == ThrowsIn) throw new InvalidOperationException($"Broken in {moment}");
    }

    protected sealed class Probe(PopupTest test, string name) : PlinthUIPopup
    {
        public bool Refuses { get; set; }

        public PushButton Key { get; } = new(name);

        public override bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => !Refuses;

        protected override SceneObject Layout()
        {
            test.Throw(name, nameof(Layout));
            return new PanelFace().At(140, 600, 800, 600, Key.At(200, 200, 400, 120));
        }

        // None of the engine's hooks calls its base.
        protected override void Wake() => test.Throw(name, nameof(Wake));

        protected override void Start() => test.Throw(name, nameof(Start));

        protected override void Destroyed() => test.Throw(name, nameof(Destroyed));

        protected override void onShow(PopupState prevState) => Or(nameof(onShow), () => base.onShow(prevState));

        protected override void onPause(PopupState prevState) => Or(nameof(onPause), () => base.onPause(prevState));

        protected override void onResume(PopupState prevState) => Or(nameof(onResume), () => base.onResume(prevState));

        protected override void onHide(PopupState prevState, bool isSilent) => Or(nameof(onHide), () => base.onHide(prevState, isSilent));

        protected override void OnPopupAppeared() => Or(nameof(OnPopupAppeared), base.OnPopupAppeared);

        void Or(string moment, Action usual)
        {
            test.Throw(name, moment);
            usual();
        }
    }

    protected sealed class ProbeWindow(PopupTest test) : UIDisplayWindow
    {
        protected override SceneObject Layout()
        {
            test.Throw("Window", nameof(Layout));
            return new PanelFace().At(140, 600, 800, 600);
        }
    }

    sealed class Probes(PopupTest test) : Feature
    {
        public override void Declare(Scenes scenes)
        {
            foreach (var name in (string[])["A", "B", "Faulty"]) PopupsList.Add(name, () => new Probe(test, name));
            PopupsList.Add("C", () => new Probe(test, "C"), Bundled.Lobby, locker: true);
            PopupsList.Add("Lost", () => new Probe(test, "Lost"), "no_such_bundle");
            WindowsList.Add(WindowLink, () => new ProbeWindow(test));
        }
    }
}
