/*
 * Builds one cell per step of the controller's table and keeps cells, bar and captions in line
 * with the player's progress. Start fills the row once, or closes the popup if experience is
 * missing, not initialized or disabled. Claiming happens in the cells. When the popup resumes,
 * onResume therefore reads the controller again, refreshes everything and scrolls to the step that
 * is now next.
 */
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Shows all levels of experience in a row with their rewards. The player claims the next one here.</summary>
public sealed class ExperienceMainPopup : PlinthUIPopup
{
    const float Width = 980, Height = 1030;

    readonly ExperienceController? controller = Resolver.Find<ExperienceController>();
    readonly ProgressBarController progressBar = new();
    readonly Label progress = Fonts.Number(40, Palette.White).Lifted().Says(), currentLevel = Panels.Title();
    readonly SceneObject levelsParent = new Row { Spacing = 28, Padding = new Insets(30, 0, 30, 0) }.In(Box.FromLeft());
    ScrollView levelsScroll = null!;
    ExperiencePopupLevelView[] levels = [];

    protected override SceneObject Layout()
    {
        levelsScroll = new ScrollView { Content = levelsParent, IsHorizontal = true, IsVertical = false };
        return new PanelFace().In(Box.Of(Width, Height),
            new GlowFace { Color = Palette.SaffronLo.Fade(0.45f), Blur = 90 }.At(400, -80, 180, 180),
            new Icon(Icons.Xp).At(380, -110, 220, 220),
            currentLevel.At(60, 116, Width - 120, 116),
            progressBar.At(90, 252, Width - 180, 64, progress.In(Box.Fill())),
            levelsScroll.At(8, 346, Width - 16, 650, levelsParent)).Closable(onCloseButton);
    }

    protected override void Start()
    {
        if (controller is not { IsInitialized: true, Enabled: true })
        {
            onCloseButton();
            return;
        }
        var chips = ResourceViews.Chips();
        levels = [.. controller.Data.Select((_, level) => new ExperiencePopupLevelView(controller, level, chips))];
        foreach (var view in levels) levelsParent.Add(view.Object);
        UpdatePopupView();
        Run(SetScroll(seconds: 0));
    }

    protected override void onResume(PopupState prevState)
    {
        base.onResume(prevState);
        // The row is empty until Start has filled it, so there is nothing to refresh or scroll to.
        if (levels.Length == 0) return;
        UpdatePopupView();
        currentLevel.Object.PopIn();
        Run(SetScroll(seconds: 0.5f));
    }

    void UpdatePopupView()
    {
        progress.Text = $"{controller!.GlobalCount} / {controller.NearestAcummulatedProgress}";
        currentLevel.Text = Loc.Format("level_n", controller.CurrentLvl);
        // With steps of 100 and 200, one claimed and 150 experience, 50 / 200 fills a quarter. The
        // floor of 1 prevents dividing by zero, and the clamp below covers experience that already
        // reaches past this step.
        var share = controller.CurrentLvl >= levels.Length ? 1 : controller.LocalCount / MathF.Max(1, controller.NearestProgress);
        progressBar.Object.Count(0, Math.Clamp(share, 0, 1), 0.6f, shown => progressBar.CurrentValue = shown).Ease(Ease.QuadOut).Unscaled();
        foreach (var view in levels) view.UpdateView();
    }

    /// <summary>Scrolls to the next level, once the row has its layout.</summary>
    IEnumerator SetScroll(float seconds)
    {
        yield return null;
        // Once all steps are claimed, CurrentLvl equals the number of cells, so the index is held
        // at the last one.
        if (levels.Length > 0) levelsScroll.ScrollTo(levels[Math.Min(controller!.CurrentLvl, levels.Length - 1)].Object, seconds);
    }
}
