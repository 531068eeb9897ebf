/*
 * Shows the race in the lobby according to the controller's data: a dot while the player has no
 * data, the bar and medal during a race, and an exclamation mark with a text in place of the bar
 * once there is a winning place. Blueprint builds the objects and stores them in the icon's
 * fields, so the other methods depend on an icon that was made there. UpdateView chooses what is
 * visible, while SetupProgressBar and ProgressChanged handle wins that have yet to be shown.
 */
using Spindrift.Leaderboards;
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The race's button in the lobby: the player's place and wins, the time left, and a mark for an invitation or a chest.</summary>
public sealed class SkyRaceLobbyIcon : BaseSinglePlayerEventIcon
{
    readonly BaseSkyRaceController skyRaceController = Resolver.Need<BaseSkyRaceController>();
    readonly Label lvlsProgressCounter = Fonts.Display(64, Palette.SaffronHi).Lifted().Says(),
        _place = Fonts.Number(34, Palette.Ink).Says();
    readonly PlateFace _medal = new() { Outline = 4 };

    readonly SinglePlayerEventPopupTutorialFromGameParameters tutorial = new()
    {
        tutorPref = "rules", popupName = SkyRaceRulesPopup.PopupName, gpKey = "showTutor",
    };

    SceneObject _extras = null!, openTextContainer = null!;

    public override void OnButtonClick()
    {
        // The usual click is handed to the tutorial to carry out later. If TryShow returns false,
        // it is carried out here instead.
        if (!tutorial.TryShow(singleEvent, base.OnButtonClick)) base.OnButtonClick();
    }

    internal static SceneObject Blueprint()
    {
        var icon = new SkyRaceLobbyIcon();
        var bar = icon.progressBarController = new ProgressBarController
        {
            animationTime = 0.5f, face = new BarFace { Inset = 3, HasLine = false, Tones = Tones.Primary },
        };
        // Covers the same spot as the progress bar, so UpdateView must not show both at once.
        icon.openTextContainer = new PlateFace { Tones = Tones.Primary, Outline = 3 }.At(-6, 80, 132, 42,
            Fonts.Action(32, Palette.Ink).Says().Shrinks(24).In(Box.Fill(left: 6, right: 6)).Key("race_take"));
        icon._extras = new SceneObject("Extras", Box.Fill())
        {
            bar.face.At(4, 80, 112, 36, bar.Caption(32)).With(bar), icon.openTextContainer,
            icon._medal.At(-8, -8, 48, 48, icon._place.In(Box.Fill())), icon.lvlsProgressCounter.At(-20, 6, 160, 80),
        };

        var button = icon.Dressed(Icons.Race, "race_caption").With(icon.tutorial);
        button.Add(icon._extras);
        return button;
    }

    /// <summary>Moves the extras above the button's own parts, which are created when it wakes.</summary>
    protected override void Start() => _extras.SiblingIndex = int.MaxValue;

    protected override void OnActivateEvent(BaseSinglePlayerEvent activated)
    {
        base.OnActivateEvent(activated);
        UpdateView();
    }

    /// <summary>Shows the progress without wins that have yet to be animated.</summary>
    protected override void SetupProgressBar()
    {
        progressBarController!.MaxValue = skyRaceController.MaxLvlsProgress;
        progressBarController.CurrentAbsoluteValue = SinglePlayerEventIconData.Of(singleEvent!).LastProgress;
    }

    protected override void UpdateView()
    {
        // A winning place outranks a race under way: it hides the bar and shows the text, even
        // though the player still has data. With neither data nor a winning place, both stay
        // hidden.
        var (user, hasWon) = (skyRaceController.CurUserData, skyRaceController.WinningPlace != null);
        Object.Get<SideButton>()!.Notice = hasWon ? "!" : user is null ? Badge.Dot : "";
        (openTextContainer.ActiveSelf, progressBarController!.Object.ActiveSelf) = (hasWon, user != null && !hasWon);
        _medal.Object.ActiveSelf = user != null;
        if (user is null) return;

        // PlayerPlace counts from 0, but the colour and the text use places from 1, so a
        // PlayerPlace of 2 shows "3".
        var color = Places.ColorOf(user.PlayerPlace + 1);
        (_medal.Tones, _place.Text) = (new(color, color, color, color, Palette.Ink), $"{user.PlayerPlace + 1}");
    }

    protected override IEnumerator ProgressChanged(int oldProgress)
    {
        // Plays gains only: going from 5 to 7 shows "+2", while an equal or lower value ends the
        // routine before anything appears.
        if (LastShownReference <= oldProgress) yield break;
        lvlsProgressCounter.Text = $"+{LastShownReference - oldProgress}";
        lvlsProgressCounter.Object.PopIn();
        // Set by the animation's callback and polled once a frame, which holds back the bar until
        // the counter has had its moment.
        var hasSwollen = false;
        Animate("ShowAnim", () => hasSwollen = true);
        while (!hasSwollen) yield return null;

        // The bar is inactive after a win or without player data, and its part is then skipped.
        // The counter is cleared in either case.
        if (progressBarController!.Object.Active) yield return base.ProgressChanged(oldProgress);
        lvlsProgressCounter.Text = "";
    }

    protected override void Disable()
    {
        // ProgressChanged clears the counter only when it reaches its end, so it is cleared here
        // as well.
        lvlsProgressCounter.Text = "";
        base.Disable();
    }
}
