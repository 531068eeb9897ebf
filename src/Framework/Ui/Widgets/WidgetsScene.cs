/*
 * Build creates one instance, whose Layout connects the widgets and arranges them. Begin follows
 * 0.2 seconds later, adds the chests to the points bar and starts the first fill. From then on the
 * button calls Earn, which advances _earned and animates both bars with the same values. The
 * portraits share one selection controller, whose callback copies the chosen picture to the large
 * portrait.
 */
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Gallery scene with progress bars and chests, selectable portraits, a picker, sparkles and a speech bubble.</summary>
sealed class WidgetsScene
{
    const int Most = 100, Step = 35;

    /// <summary>
    /// This bar has neither face nor slider, so its Init looks for a BarFace on its object and adds
    /// one if there is none. The other bar brings its own.
    /// </summary>
    readonly ProgressBarController _points = new() { animationTime = 1.2f, textFormatString = "{0} <size=44>/ {1}</size>" },
        _quest = new() { animationTime = 1.2f, face = new BarFace { Tones = Tones.Second, ShowsFull = true } };

    readonly Label _score = Fonts.Number(80, Palette.White).Lifted().Says(align: TextAlign.Left);
    readonly AvatarView _own = new();
    readonly SelectableDataController _choice = new();
    readonly Picker _picker = new();
    readonly List<Icon> _chests = [];
    int _earned;

    internal static SceneObject Build() => new WidgetsScene().Layout();

    SceneObject Layout()
    {
        (_points.formatText, _picker.valueText) = (_score, Fonts.Action(48).Says());
        // Setup writes the current value into valueText, which must therefore be assigned before.
        _picker.Setup([Icons.ChestCommon, Icons.ChestRare, Icons.ChestEpic]);
        // Items carry the portrait's name, and the sprite is looked up again at each selection,
        // because a stored sprite can become invalid.
        _choice.onDataChanged = item => _own.SetSprite(SeaPortraits.Find(item.GetData<string>()));
        _own.Portrait(Box.At(60, 40, 200, 200), Palette.Saffron);
        // Needs the disc that Portrait builds: the new button receives its touches through it, as
        // the image takes none.
        _own.AddOnClickAction(static view => Say(view.Object, "That is you"));
        return GalleryStage.Showing(
            Fonts.Display(110, Palette.White).Lifted().Says("Widgets").At(90, 60, 900, 140),
            new WellFace { Radius = 44 }.At(40, 230, 1000, 306,
                new Icon(Icons.Star).At(36, 30, 80, 80), _score.At(136, 24, 400, 96), _points.At(42, 188, 880, 48)),
            new TileFace().At(40, 570, 1000, 196,
                Fonts.Action(40).Says("Break 100 rings", TextAlign.Left).At(44, 36, 600, 50),
                _quest.At(44, 104, 640, 38, _quest.Caption(30)).With(_quest.face!),
                new PushButton("More", Earn).At(734, 36, 232, 112)),
            new WellFace { Radius = 44 }.At(40, 810, 1000, 680,
                _own.Object,
                Fonts.Body(40, Palette.Foam).Says("Choose a portrait", TextAlign.Left).At(300, 110, 600, 60),
                new Grid { Columns = 6, Cell = new(0, 160), Spacing = new(10, 30) }.At(30, 290, 940, 360,
                    [.. SeaPortraits.Names.Select(Choice)])),
            _picker.At(40, 1560, 640, 120,
                new WellFace().In(Box.Fill(130, 10, 130, 10), ((Label)_picker.valueText).In(Box.Fill())),
                new PushButton("", _picker.PickPrevValue) { Tones = Tones.Neutral, Icon = Icons.ArrowL }.At(0, 0, 112, 112),
                new PushButton("", _picker.PickNextValue) { Tones = Tones.Neutral, Icon = Icons.ArrowR }.At(528, 0, 112, 112)),
            new Icon(Icons.Gem).At(780, 1530, 190, 190, Sparkle(20, 20), Sparkle(130, 40), Sparkle(70, 110)))
            .With(GalleryStage.Does(Begin, after: 0.2f));

        static SceneObject Sparkle(float x, float y) =>
            new Icon(Icons.Star) { IsFlat = true }.At(x, y, 50, 50).With(new Twinkle { maxPause = 1 });
    }

    SceneObject Choice(string name)
    {
        var (view, item) = (new AvatarView(), new SelectableData());
        var portrait = view.Portrait(Box.Of(132, 132)).With(item);
        // Selecting an item thus shows its golden frame. The order matters: Portrait creates these
        // objects, and Setup switches them off.
        item.isSelectedObjects = view.goldTicketMember;
        item.Setup(name);
        _choice.Add(item);
        view.Init(SeaPortraits.Find(name)).AddOnClickAction(_ => item.Select());
        return portrait;
    }

    void Begin()
    {
        // Chests are placed by the bar's present width, so they are added after the layout. They
        // must also precede Earn, because a fill schedules its callbacks when it starts.
        Chest(0.3f, Icons.ChestCommon, Icons.OpenCommon);
        Chest(0.6f, Icons.ChestRare, Icons.OpenRare);
        Chest(1, Icons.ChestEpic, Icons.OpenEpic);
        Earn();
    }

    void Chest(float at, string closed, string open)
    {
        var icon = new Icon(closed);
        var pop = new NamedAnimations { [""] = static o => o.ScaleTo(1.25f, Motion.PopTime).Ease(Ease.BackOut) };
        // The object's name keeps the closed picture, from which Earn restores the icon after it
        // has been opened.
        icon.In(Box.Of(118, 118)).With(pop).Named(closed);
        _chests.Add(icon);
        _points.AddRewardBox(at, pop, beforeAnimatable: () => icon.Name = open);
    }

    /// <summary>Adds progress; starts again after the last chest.</summary>
    void Earn()
    {
        // During a fill, another call would move the end value and schedule more chest callbacks.
        // Both bars have the same duration, and only this one is asked.
        if (_points.IsFilling) return;
        if (_earned == Most)
        {
            _earned = 0;
            _chests.ForEach(static chest => (chest.Name, chest.Object.Scale) = (chest.Object.Name, Vector3.One));
        }
        (var before, _earned) = (_earned, Math.Min(Most, _earned + Step));
        // The fills run from 0 to 35, 35 to 70 and 70 to 100, where Min cuts 105. They pass the
        // chests at 0.3, 0.6 and 1 in turn; the next call starts from 0 again.
        _points.AnimateInAbsoluteValues(before, _earned);
        _quest.AnimateInAbsoluteValues(before, _earned);
    }

    static void Say(SceneObject over, string text)
    {
        // Each tap needs a new blob, since a blob destroys its object once it is hidden.
        var blob = new SimpleTextBlob();
        over.Add(blob.Bubble(Box.On(0.5f, 1, 0, 0, y: 30)));
        blob.Show(text);
        blob.Object.Later(1.5f, () => blob.Hide());
    }

    sealed class Picker : BaseTwoSidePicker<string>
    {
        /// <summary>
        /// The caption is the value without its first five characters, so a value must have at
        /// least that many. Null gives an empty caption.
        /// </summary>
        protected override string ValueToString(string? value) => $"<sprite name=\"{value}\"> {value?["chest".Length..]}";
    }
}
