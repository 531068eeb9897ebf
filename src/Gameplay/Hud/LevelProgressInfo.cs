using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows the progress of a run: the stage with the share of its rings that are gone, or a text supplied by the mode.</summary>
public sealed class LevelProgressInfo : Component
{
    sealed class Shared
    {
        public LevelProgressInfo? Instance;
    }

    const int TitlePercent = 60;

    public required Label m_levelCounter;

    bool _isHidden, _hasProgress;
    int _lastLevelID;
    float _lastAmount;

    public static LevelProgressInfo? Instance => Game.Shared<Shared>().Instance.Live();

    public Label Label => m_levelCounter;

    /// <summary>The font size of the title above the percentage.</summary>
    public float TitleSize => m_levelCounter.UsedSize * TitlePercent / 100;

    /// <summary>The progress in percent.</summary>
    public int CurrentProgress { get; private set; }

    /// <summary>Shows a level, counted from 0, and the share of its rings that are gone, from 0 to 1.</summary>
    public void SetProgress(int levelID, float amount)
    {
        _hasProgress = true;
        _lastLevelID = levelID;
        _lastAmount = amount;
        CurrentProgress = (int)MathF.Floor(amount * 100);
        Write(TwoLines(Loc.Format("stage_progress_n", levelID + 1), CurrentProgress));
    }

    public void SetCustomText(string text)
    {
        _hasProgress = false;
        Write(text);
    }

    public void Show()
    {
        _isHidden = false;
        ApplyAlpha();
    }

    public void Hide()
    {
        _isHidden = true;
        ApplyAlpha();
    }

    public void RefreshLanguage()
    {
        if (_hasProgress) SetProgress(_lastLevelID, _lastAmount);
        else if (LevelManager.Instance is { } run) run.UpdateLevelProgress();
    }

    /// <summary>Formats a small title above a large percentage.</summary>
    public static string TwoLines(string title, int percent) =>
        $"<size={TitlePercent}%>{title}</size>\r\n<color=#FF0000>{Numbers.Percent(percent)}";

    protected override void Wake()
    {
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
        this.Follow(RefreshLanguage).Language();
    }

    void Write(string text)
    {
        m_levelCounter.Text = text;
        ApplyAlpha();
    }

    void ApplyAlpha() => m_levelCounter.Color = m_levelCounter.Color with { A = _isHidden ? 0 : 1 };
}
