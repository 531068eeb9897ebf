using System.Globalization;

namespace Spindrift.Modes;

/// <summary>Shows the rings passed, and above them the day's best until the run beats it.</summary>
public sealed class InfiniteHud(InfiniteRunSession run) : DailyRunHud(run)
{
    readonly SceneObject _score = new("Score", Box.At(240, 196, 600, 190)) { new Row { Spacing = 14 } };
    int _shownScore = -1;
    bool _isDayBestTold, _isWeekBestTold;

    public override Label Headline { get; } = Fonts.Number(196, Palette.AzureHi).Lifted().Says();

    protected override Label Caption { get; } = Fonts.Display(54).Lifted().Says().Shrinks(30);

    protected override SceneObject[] Layout()
    {
        _score.Add([new Icon(Icons.Rings).In(Box.Of(112, 112)), Headline.In(Box.Fit())]);
        return [Caption.At(310, 122, 460, 64), _score];
    }

    protected override void Show(bool isStale)
    {
        if (!isStale && run.Score == _shownScore) return;
        Caption.Text = run.HasDayBest
            ? InfiniteText.Get("inf_day_best", Math.Max(run.Progress.DayBest, run.Score))
            : InfiniteText.Get("inf_rings_label");
        if (run.Score == _shownScore) return;
        if (_shownScore >= 0) Swell.Play(_score);
        _shownScore = run.Score;
        Headline.Text = run.Score.ToString(CultureInfo.InvariantCulture);
        TellBests();
    }

    /// <summary>
    /// Announces new best scores. The first run of a day has nothing to beat. If both are beaten at once, only the week's is announced.
    /// </summary>
    void TellBests()
    {
        if (!run.HasDayBest) return;
        if (!_isWeekBestTold && run.Progress.WeekRuns > 0 && run.Score > run.Progress.WeekBest)
        {
            _isWeekBestTold = _isDayBestTold = true;
            ShowToast("inf_week_best_toast");
        }
        else if (!_isDayBestTold && run.Score > run.Progress.DayBest)
        {
            _isDayBestTold = true;
            ShowToast("inf_new_day_best");
        }
    }
}
