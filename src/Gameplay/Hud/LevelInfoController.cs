using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The info line of a run, a title with a value: the countdown of a bomb, or the size of the core.</summary>
public sealed class LevelInfoController : Component
{
    const float Urgent = 5;

    sealed class Shared
    {
        public LevelInfoController? Instance;
    }

    /// <summary>The title's label. The parent of its object is the whole line.</summary>
    public required Label m_title;

    public required Label m_textValue;

    int _shownSeconds = -1;

    public static LevelInfoController? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Shows a bomb's countdown. Called every frame, it sets the text only when it changes.</summary>
    public void SetLevelInfoBombTime(float seconds, Color color)
    {
        m_textValue.Color = seconds <= Urgent ? color : Color.White;
        var whole = (int)MathF.Max(0, seconds);
        if (whole == _shownSeconds) return;
        _shownSeconds = whole;
        m_title.Text = Loc.Get("crush_in");
        m_textValue.Text = TimeFormat(seconds);
    }

    public void SetSize(float size)
    {
        _shownSeconds = -1;
        m_textValue.Text = size.ToString("0.00", Numbers.Language);
    }

    /// <summary>Shows or hides the whole line.</summary>
    public void SetBombTimerAllowed(bool allowed)
    {
        if (m_title.Object.Parent is { } line) line.ActiveSelf = allowed;
    }

    /// <summary>Empties the line.</summary>
    public void Hide()
    {
        _shownSeconds = -1;
        m_title.Text = m_textValue.Text = "";
    }

    public static string TimeFormat(float seconds)
    {
        var whole = (int)MathF.Max(0, seconds);
        return $"{whole / 60}:{whole % 60:00}";
    }

    protected override void Wake()
    {
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
    }
}
