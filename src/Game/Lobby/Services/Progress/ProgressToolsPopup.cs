namespace Spindrift.Lobby;

/// <summary>Checkpoints, the problem report and deletion of progress. For developers and testers, so it is in English only.</summary>
public sealed class ProgressToolsPopup : PlinthUIPopup
{
    readonly ProgressSaver _saver = new();
    readonly Label _chosen = Fonts.Body(42).Says().Shrinks();
    readonly PushButton _save = new("Save") { TextSize = 44 }, _load = new("Load") { Tones = Tones.Second, TextSize = 44 };
    List<string> _saves = [];

    protected override SceneObject Layout()
    {
        var report = new DebugBugReportButton();
        return Panels.Of(new Insets(Panels.Margin, 36, Panels.Margin, 62), spacing: 36,
            Panels.Title().In(Box.Of(700, 114)).Key("tools"),
            Checkpoints(),
            Line("Report a problem", Icons.Info, Tones.Neutral, report.OnClick).With(report),
            Line("Clear progress and quit", Icons.Refresh, Tones.Damage, AskToClear).With(new ClearProgress()))
            .Closable(onCloseButton);
    }

    protected override void Wake()
    {
        _saves = AppDataProcessor.GetSavesList();
        _saver.Follow(ShowButtons).Value(() => (_saver.cpNameInput!.Text, _chosen.Text));
        Turn(0);
    }

    static SceneObject Line(string word, string icon, Tones tones, Action clicked) =>
        Panels.ButtonLine(new PushButton { Tones = tones, Clicked = clicked }, icon, Panels.Word(word, end: 40));

    internal static void AskToClear() => Popups.Open<YesNoQuestionPopup>(static question => question.ObjectiveInit("tools_clear_question"),
        static question =>
        {
            if (question?.Answer is YesNoQuestionPopup.Yes) ClearProgress.CleanClick();
        });

    SceneObject Checkpoints()
    {
        var typed = Fonts.Body(42).Says(align: TextAlign.Left);
        var hint = Fonts.BodyLight(42).Says("Name of a checkpoint", TextAlign.Left).In(Box.Fill(28, 0, 28));
        _saver.cpNameInput = new InputField { Label = typed, Hint = hint, Limit = 20, Accepts = AppDataProcessor.FitsName };
        (_saver.label, _save.Clicked, _load.Clicked) = (_chosen, Save, _saver.LoadCLick);
        return _saver.In(Box.Across(250),
            new WellFace().At(0, 0, 560, 108, hint, typed.In(Box.Fill(28, 0, 28))).With(_saver.cpNameInput),
            _save.At(584, 0, 224, 108),
            new WellFace().At(0, 140, 560, 108, Arrow(Icons.ArrowL, -1), _chosen.In(Box.Fill(110, 0, 110)), Arrow(Icons.ArrowR, 1)),
            _load.At(584, 140, 224, 108));
    }

    SceneObject Arrow(string icon, int step) =>
        new PushButton { Tones = Tones.Neutral, Icon = icon, Clicked = () => Turn(step) }.At(step < 0 ? 12 : 464, 12, 84, 80);

    void Save()
    {
        _saver.SaveCLick();
        _saves = AppDataProcessor.GetSavesList();
        _chosen.Text = _saver.cpNameInput!.Text.Trim();
        _chosen.Object.PopIn();
    }

    void Turn(int step)
    {
        if (_saves.Count > 0) _chosen.Text = _saves[(Math.Max(0, _saves.IndexOf(_chosen.Text)) + step + _saves.Count) % _saves.Count];
    }

    void ShowButtons() =>
        (_save.Interactable, _load.Interactable) = (AppDataProcessor.IsName(_saver.cpNameInput!.Text.Trim()), _chosen.Text != "");
}
