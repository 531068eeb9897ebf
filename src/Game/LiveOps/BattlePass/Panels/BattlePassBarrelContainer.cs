using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Shows the battle pass's stage and points in the panel before a level.</summary>
public sealed class BattlePassBarrelContainer : BarrelContainer
{
    readonly ProgressBarController progressBar = new() { textFormatString = "{0} / {1}" };
    readonly Label currentStage = Fonts.Number(72, Palette.White).Lifted(Palette.AzureLip).Says();

    public SceneObject Build(Box box) => this.In(box,
        BattlePassArt.Shield().In(Box.On(0, 0.5f, 150, 150, x: 75), currentStage.In(Box.Fill(bottom: 18))),
        progressBar.In(Box.Fill(170, 44, 0, 44), progressBar.Caption(46)));

    /// <summary>Returns false and changes nothing until the player has seen a season.</summary>
    public override bool Setup(string lvlTitle, Action? playButtonAction, Action? closeButtonAction)
    {
        if (Resolver.Find<BattlePassEvent>() is not { IsActive: true, MaxProgress: >= 1, IsStartPopupShowed: true } pass) return false;
        (progressBar.MaxValue, progressBar.CurrentAbsoluteValue) = (pass.MaxProgress, pass.LevelsProgress);
        currentStage.Text = $"{pass.CurrentStageIndex + 1}";
        return true;
    }
}
