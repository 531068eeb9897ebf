using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The battle pass's button in the lobby: the stage's points, the time left, and a mark while something waits.</summary>
public sealed class BattlePassEventIcon : SinglePlayerEventPreviewIcon
{
    const float GainTime = 0.7f;

    readonly OnOffObjects goldTicket = new(), timeoutElements = new();
    readonly Label scoreLabel = Fonts.Display(64, Palette.AzureHi).Lifted().Says();

    SideButton _button = null!;
    SceneObject _extras = null!;

    BattlePassEvent bp => (BattlePassEvent)singleEvent!;

    internal static SceneObject Blueprint()
    {
        var icon = new BattlePassEventIcon { panel = LobbyIconContainerManager.Panel.right, priorityInPanel = 0 };
        var bar = icon.progressBarController = new ProgressBarController
        {
            animationTime = GainTime, face = new BarFace { Inset = 3, HasLine = false, Tones = Tones.Primary },
        };
        SceneObject points = bar.face.At(4, 80, 112, 36, bar.Caption(32)).With(bar),
            ticket = new Icon(BattlePassArt.Ticket).At(-14, -14, 58, 58);
        SceneObject locked = new Icon(Icons.Lock).At(72, 62, 52, 52), gain = icon.scoreLabel.At(-20, 6, 160, 80);
        (icon.timeoutElements.onObjects, icon.goldTicket.onObjects, icon.previewMainIconViews.onObjects) = ([points], [ticket], [locked]);

        var extras = new SceneObject("Extras", Box.Fill()) { points, ticket, locked, gain };
        points.ActiveSelf = ticket.ActiveSelf = gain.ActiveSelf = false;
        var button = icon.Dressed(Icons.Pass, "bp_caption");
        button.Add(icon._extras = extras);
        icon._button = button.Get<SideButton>()!;
        return button;
    }

    /// <summary>Moves the extras above the button's own parts, which are created when it wakes.</summary>
    protected override void Start() => _extras.SiblingIndex = int.MaxValue;

    /// <summary>Shows the progress without points that have yet to be animated.</summary>
    protected override void SetupProgressBar()
    {
        progressBarController!.MaxValue = bp.MaxProgress;
        progressBarController.CurrentAbsoluteValue = Math.Clamp(bp.LevelsProgress - bp.CurProgress, 0, bp.MaxProgress);
    }

    protected override void UpdateView()
    {
        if (!bp.IsReallyActivated) return;
        goldTicket.SetStatus(bp.IsGoldStatus);
        timeoutElements.SetStatus(bp.Timer.IsActive && !bp.IsAllStagesCompleted);
        _button.Notice = bp.NeedToCompleteStage || !bp.IsAllAvailableRewardsReceived ? "!" : "";
        if (!progressBarController!.IsFilling) SetupProgressBar();
    }

    protected override IEnumerator ProgressChanged(int oldProgress)
    {
        if (bp.CurProgress < 1) yield break;
        var before = bp.LevelsProgress - bp.CurProgress;
        (scoreLabel.Text, scoreLabel.Object.ActiveSelf) = ($"+{bp.CurProgress}", true);
        scoreLabel.Object.PopIn();
        AudioManager.Instance?.SoundController.Play(SoundNames.BoosterReceived);
        Animate("ShowAnim");
        bp.AfterShowProgress();

        yield return base.ProgressChanged(before);
        scoreLabel.Object.ActiveSelf = false;
    }

    protected override void Disable()
    {
        scoreLabel.Object.ActiveSelf = false;
        base.Disable();
    }
}
