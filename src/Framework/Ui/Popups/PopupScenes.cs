/*
 * Builds gallery scenes that share one menu and differ only in the action run after opening. Build
 * makes a scene object and a factory, registers the sample names with that factory, then lays out
 * the menu. The buttons open popups through the popup manager or ask questions through the
 * invoker. The callbacks and the Hear coroutine write each outcome to the same label, so the
 * latest event replaces the one before. Sample popups keep a reference to the scene that made
 * them, so their buttons report there too.
 */
namespace Spindrift.Framework;

/// <summary>
/// Gallery scenes: buttons that open each kind of popup, with a line that shows the reported events, and each popup separately.
/// </summary>
sealed class PopupScenes
{
    /// <summary>
    /// The factory delays both of these names, and then fails Missing. Neither is in s_stacked, so
    /// a Slow sample gets index -1.
    /// </summary>
    const string Slow = "Slow", Missing = "Missing";

    /// <summary>
    /// The order matters: a name's index gives both its popup's position and the popup that its
    /// first button opens.
    /// </summary>
    static readonly string[] s_stacked = ["First", "Second", "Third"];

    readonly Label _heard = Fonts.Body(40).Says("Nothing was asked yet").Shrinks();

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("popups", static () => Build(static _ => { })),
        ("popup-stack", static () => Build(static scene => Array.ForEach(s_stacked, name => scene.Open(name, hidesPrevious: false)))),
        ("popup-question", static () => Build(static scene => scene.Question())),
        ("popup-answers", static () => Build(static scene => scene.Answers())),
        ("popup-message", static () => Build(static scene => scene.Message())),
        ("popup-choice", static () => Build(static scene => scene.Choice())),
        ("popup-fails", static () => Build(static scene => scene.Open(Missing))),
        ("popup-sign-in", static () => Build(static _ => SignIn())),
    ];

    /// <summary>
    /// Resolved on each use, not stored.
    /// </summary>
    static QuestionPopupInvoker Invoker => Resolver.Need<QuestionPopupInvoker>();

    /// <summary>
    /// The names must be registered before the menu can open them, and Make must be set before the
    /// factory loads anything. The first action is passed on to run after 0.3, once there is a menu
    /// to open popups over.
    /// </summary>
    static SceneObject Build(Action<PopupScenes> first)
    {
        var (scene, factory) = (new PopupScenes(), new Factory());
        factory.Make = name => new Sample(scene, name);
        // Every build registers the names with its own factory, whose Make captures this build's
        // scene.
        foreach (var name in (string[])[.. s_stacked, Slow, Missing]) PopupManager.Instance!.RegisterPopup(name, factory);
        var menu = GalleryStage.Showing(
            Fonts.Display(130).Lifted().Says("Popups").At(90, 150, 900, 160),
            scene._heard.At(60, 330, 960, 70),
            new Grid { Columns = 2, Cell = new(0, 130), Spacing = new(30, 40) }.At(90, 470, 900, 900,
                Button("Stack", () => scene.Open(s_stacked[0])),
                Button("Question", scene.Question),
                Button("Three answers", scene.Answers),
                Button("Message", scene.Message),
                Button("Choose many", scene.Choice),
                Button("Shop", static () => PopupManager.Instance!.TryOpenShopPopup(Slow, null, showInfoPopupOnFailure: true)),
                Button("Slow one", () => scene.Open(Slow)),
                Button("One that fails", () => scene.Open(Missing))),
            WaitingButton().In(290, 1200, 500, 130));
        return GalleryStage.Opening(menu, () => first(scene), after: 0.3f).With(factory);
    }

    static SceneObject Button(string text, Action clicked) =>
        new PushButton(text, clicked) { Tones = Tones.Neutral, TextSize = 44 }.In(Box.Fill());

    /// <summary>
    /// The button has no click action of its own: the locker gets the Answer coroutine to wait for,
    /// and the busy face as the object to turn on.
    /// </summary>
    static SceneObject WaitingButton()
    {
        var (button, busy) = (new PushButton("Wait") { TextSize = 44 }, new BusyFace().In(Box.On(1, 0.5f, 60, 60, x: -70)));
        var locker = new AwaitableButtonLocker { uiElement = button, awaitableElements = new() { onObjects = [busy] } };
        return button.In(Box.Fill(), busy).With(locker.Init(Answer));

        static IEnumerator Answer()
        {
            yield return Wait.RealSeconds(1.5f);
        }
    }

    /// <summary>Disables the social button, since no build has a social network and it would only log an error.</summary>
    static void SignIn() => Popups.Open<IOSLoginPopup>(static popup => popup.SocialButton.Interactable = false);

    /// <summary>
    /// Either callback overwrites the label. The popup-stack scene passes false for hidesPrevious,
    /// so that opening the second and third popups does not hide those below.
    /// </summary>
    void Open(string name, bool hidesPrevious = true) => Resolver.Need<IPopupManager>().OpenPopup(
        name, null, _ => _heard.Text = $"{name}: closed", _ => _heard.Text = $"{name}: aborted", hidePreviousPopup: hidesPrevious);

    /// <summary>
    /// The answer is the index of the button: "no" gives "Answer 0" and "yes" gives "Answer 1". If
    /// the question could not be asked, the result is null and the text ends after "Answer ".
    /// </summary>
    void Question() => Hear(Invoker.LocalizedAsk("end_round_confirm", "no", "yes"), static answer => $"Answer {answer}");

    void Answers() => Hear(Invoker.LocalizedAsk("loading_error", "try_again", "yes", "no"), static answer => $"Answer {answer}");

    /// <summary>
    /// ShowGenericErrorMessage returns a coroutine that nobody runs yet, so it is wrapped to run on
    /// the invoker and to fit Hear.
    /// </summary>
    void Message() => Hear(new CoroutineWithData(Invoker, Invoker.ShowGenericErrorMessage()), static _ => "The message was read");

    void Choice()
    {
        ChooseDataItem[] items =
            [Item("Free gifts", Icons.Gift, true), Item("League results", Icons.Trophy, true), Item("New events", Icons.Race, false)];
        // The answer is ignored because the popup's switches change these same item objects. Two
        // of the three start on, so closing without a change reports "2 chosen".
        Hear(Invoker.Ask(nameof(ChooseManyPopup), items), _ => $"{items.Count(static item => item.value)} chosen");

        static ChooseDataItem Item(string text, string icon, bool isOn) =>
            new() { text = text, sprite = Sheet.Current.Find(icon), value = isOn };
    }

    void Hear(CoroutineWithData ask, Func<object?, string> tell)
    {
        _heard.Run(Hearing());

        IEnumerator Hearing()
        {
            // The result is complete only when the question has ended, so it must not be read
            // before this wait.
            yield return ask;
            _heard.Text = tell(ask.result);
        }
    }

    /// <summary>Opens the next of three popups; the last one moves the first to the top.</summary>
    sealed class Sample(PopupScenes scene, string name) : PlinthUIPopup
    {
        protected override SceneObject Layout()
        {
            // For "Third" the index is 2, so next is (2 + 1) % 3 = 0, "First", and the panel is at
            // 120, 800. For "Slow" the index is -1, so next is again "First", at 30, 230.
            var index = Array.IndexOf(s_stacked, name);
            var next = s_stacked[(index + 1) % s_stacked.Length];
            return new PanelFace().At(60 + 30 * index, 420 + 190 * index, 900, 560,
                Panels.Title().At(90, 36, 720, 116).Shows(() => name),
                new Grid { Columns = 2, Cell = new(0, 130), Spacing = new(30, 40) }.At(50, 190, 800, 300,
                    Button(next, () => scene.Open(next)),
                    Button("Question", scene.Question),
                    Button("One that fails", () => scene.Open(Missing)),
                    Button("Change scene", static () => Resolver.Need<SceneLoaderManager>().LoadScene("popups"))))
                .Closable(onCloseButton);
        }
    }

    /// <summary>Creates two popups slowly, as if downloaded, one of which fails.</summary>
    sealed class Factory : ResourcesPopupFactory
    {
        internal Func<string, Popup> Make = null!;

        /// <summary>
        /// Asks for the locker only for the two delayed names; the stacked ones are created without
        /// this wait.
        /// </summary>
        public override PopupsList.PopupShowParameters GetPopupShowParameters(string popupName) =>
            new(locker: popupName is Slow or Missing, blackout: true);

        /// <summary>
        /// Missing waits 1.5 seconds and then calls failed without reaching the base method, so no
        /// sample is made for it. Slow waits equally long and is then created like the others.
        /// </summary>
        public override IEnumerator CreatePopup(string name, SceneObject? parent, Action<Popup> made, Action<string> failed, float delay)
        {
            if (name is Slow or Missing) yield return Wait.RealSeconds(1.5f);
            if (name == Missing) failed(name);
            else yield return base.CreatePopup(name, parent, made, failed, delay);
        }

        protected override IEnumerator LoadAsset(string name)
        {
            // The new popup is handed over as the yielded value, named after its registration.
            yield return Make(name).In(Box.Fill()).Named(name);
        }
    }
}
