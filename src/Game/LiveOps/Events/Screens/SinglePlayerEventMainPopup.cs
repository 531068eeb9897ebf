/*
 * Shows how far the player has come in an event and lets Play start a level. Start writes the
 * count into the texts, and the bar is filled only once the popup has appeared. The popup can be
 * opened without an event; the base Start then closes it, and the steps here must tolerate the
 * null.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Base of popups that show the progress of a run. Play starts a level.</summary>
public abstract class SinglePlayerEventMainPopup : SinglePlayerEventStartPopup
{
    public ProgressBarController? pbController;

    /// <summary>Texts such as "7/10".</summary>
    public IText? progressLabel, progressText;

    /// <summary>
    /// Makes the base open the help in place of this popup unless it is full-screen, and sets
    /// "main" in its game events.
    /// </summary>
    protected override bool IsMainPopup => true;

    /// <summary>The title of a full-screen layout, between the buttons for help and closing.</summary>
    protected SceneObject[] TitleBar(string titleKey) =>
    [
        Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(56).At(160, 28, 760, 112).Key(titleKey),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Info, Clicked = OnInfoButtonClick }.At(30, 22, 100, 96).Named("Info"),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = onCloseButton }.At(950, 22, 100, 96).Named("Close"),
    ];

    protected override void Start()
    {
        base.Start();
        if (singleEvent is null) return;
        var text = $"{singleEvent.LevelsProgress}/{singleEvent.MaxProgress}";
        progressLabel?.Text = text;
        progressText?.Text = text;
    }

    protected override void OnPopupAppeared()
    {
        base.OnPopupAppeared();
        if (singleEvent != null) AfterPopupAppeared();
    }

    protected virtual void AfterPopupAppeared() => FillProgressBar();

    /// <summary>
    /// Progress is a percentage, held within 0 to 1 for the bar, so 130 fills it and goes no
    /// further.
    /// </summary>
    protected virtual void FillProgressBar() => pbController?.CurrentValue = Math.Clamp(singleEvent!.Progress / 100, 0, 1);

    protected override bool OnPlayButtonClicked()
    {
        if (singleEvent is null) onCloseButton();
        // An inactive play button is accepted too. Without one the popup stays open, and false
        // reports that the click led nowhere.
        if (singleEvent is null || S.DI<IPlayButton>(onlyActive: false) is not { } play) return false;
        play.HardClick();
        return true;
    }
}
