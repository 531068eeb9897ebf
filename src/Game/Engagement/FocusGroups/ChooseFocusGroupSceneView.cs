/*
 * Lays out a panel on which a tester can force a group, skip the choice or clear the progress.
 * Build creates the panel, and Init must follow to fill in the texts and connect the buttons.
 * ChooseFocusGroupStage then checks IsChosen every frame and destroys the panel once it is true.
 * Clearing leaves IsChosen alone, so the panel stays open.
 */
namespace Spindrift.Engagement;

/// <summary>Lets a tester choose the test group or delete the progress. It is in English only, as players never see it.</summary>
public sealed class ChooseFocusGroupSceneView : Component
{
    readonly Label _currentFG = Fonts.Number(64, Palette.Saffron).Says(align: TextAlign.Right);

    /// <summary>
    /// Nine digits give at most 999999999, which still fits in an int (2147483647).
    /// </summary>
    readonly InputField _inputFG = new()
    {
        Label = new Label { Style = Fonts.Number(56), Align = TextAlign.Centre },
        Limit = 9,
        Accepts = char.IsAsciiDigit,
    };

    readonly PushButton _chooseButton = new("Choose"), _skipButton = new("Skip") { Tones = Tones.Neutral },
        _clearProgressButton = new("Clear progress") { Tones = Tones.Neutral };

    public bool IsChosen { get; set; }

    public static SceneObject Build(out ChooseFocusGroupSceneView view) => (view = new()).Layout();

    public void Init()
    {
        var build = CustomBuildSettings.Instance;
        IsChosen = false;
        // A forced group takes precedence over the build's default. Pressing Choose without
        // editing forces the group shown.
        _inputFG.Text = _currentFG.Text = FocusGroupController.Forced ?? build.defaultFocusGroupId.ToString(StringTools.culture);
        _chooseButton.Clicked = OnChooseFocusGroup;
        _skipButton.Clicked = OnSkippedFocusGroupChoose;
        _clearProgressButton.Clicked = OnClearProgress;
    }

    public void OnChooseFocusGroup()
    {
        // Text that is not a number, such as an empty field, leaves the setting as it was, but the
        // panel still closes.
        if (int.TryParse(_inputFG.Text, StringTools.culture, out var id)) CustomBuildSettings.Instance.forcedFocusGroupId = id;
        IsChosen = true;
    }

    public void OnSkippedFocusGroupChoose() => IsChosen = true;

    public void OnClearProgress()
    {
        // An exception skips the remaining steps of the deletion. Catching it here keeps the panel
        // usable and lets the button show the result.
        try
        {
            ClearProgressAction.Execute();
            Log.Info("ChooseFocusGroup: progress cleared");
            _clearProgressButton.Text = "Cleared!";
        }
        catch (Exception e)
        {
            Log.Error($"ChooseFocusGroup: clear progress failed: {e}");
            _clearProgressButton.Text = "Failed (see log)";
        }
    }

    SceneObject Layout()
    {
        // Shares a line with the input field, which ends at 50 + 240 = 290. The row runs from 310
        // to 850, leaving a margin of 50 in the 900 wide panel.
        var known = new Row { Spacing = 20 }.At(310, 150, 540, 110);
        return new PanelFace().At(90, 1300, 900, 570,
            Fonts.Display(76, Palette.White).Lifted().Says("Focus group", TextAlign.Left).At(50, 32, 560, 100),
            _currentFG.Shrinks(30).At(620, 32, 230, 100),
            new WellFace().At(50, 150, 240, 110, _inputFG.Label.Shrinks(24).In(Box.Fill(16, 0, 16))).With(_inputFG),
            known,
            _skipButton.At(50, 290, 240, 120),
            _chooseButton.At(310, 290, 540, 120),
            _clearProgressButton.At(230, 440, 440, 88))
            .With(this)
            .With(new FocusGroupQuickPicker
            {
                inputFG = _inputFG,
                chooseButton = _chooseButton,
                container = known,
                buttonTemplate = static () => new PushButton { Tones = Tones.Buy },
            });
    }
}
