namespace Spindrift.Lobby;

/// <summary>Shows the progress in a level as a percentage and as rings that light up one after the other.</summary>
public sealed class ProgressView : AbstractProgressView
{
    /// <summary>
    /// The least share of the rings that is lit, so that new levels show their colours too, and the seconds of lighting up.
    /// </summary>
    const float LeastLit = 0.24f, LightsIn = 0.7f;

    public required Label m_progressText;

    public required RingsPicture m_progressBarFilled;

    int _percent;

    public override void UpdateView(int level)
    {
        var model = Resolver.Need<SimpleLevelManager>().GetLevel(level);
        _percent = model.IsCompleted ? 100 : model.ProgressPercent;
        Write();
        m_progressBarFilled.Progress = LeastLit;
        Object.CancelTweens();
        Object.Count(LeastLit, MathF.Max(LeastLit, _percent / 100f), LightsIn, lit => m_progressBarFilled.Progress = lit).Unscaled();
    }

    protected override void Wake() => this.Follow(Write).Language();

    void Write() => m_progressText.Text = Numbers.Percent(_percent);
}
