/*
 * Keeps the chosen game speed and hands it to the time scale service. Buttons and menu events all
 * go through SetTimeScale, which clamps the value, shows it and applies it.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Buttons that change the game's speed in steps of 0.5. The control is hidden when a run starts.</summary>
public sealed class GameSpeedControl : Component
{
    const float Step = 0.5f, Fastest = 1.5f;

    public required Button m_buttonMinus, m_buttonPlus;

    public required Label m_gameSpeedText;

    /// <summary>The menu events that apply the chosen speed.</summary>
    public string[] m_eventNamesWorker = [BehaviourEvents.StartLevel];

    /// <summary>The menu events that reset the speed to 1.</summary>
    public string[] m_eventNamesPause = [BehaviourEvents.EndLevel, BehaviourEvents.GoToMenu];

    ITimeScale _timeScale = null!;
    float _gameSpeed;

    public void PressMinus() => SetTimeScale(_gameSpeed - Step);

    public void PressPlus() => SetTimeScale(_gameSpeed + Step);

    public void SetTimeScale(float speed)
    {
        // At 1.5 another step up asks for 2, which is cut back to 1.5; the lower end is 0.
        _gameSpeed = Math.Clamp(speed, 0, Fastest);
        m_gameSpeedText.Text = _gameSpeed.ToString("0.0", Numbers.Language);
        _timeScale.Set(this, _gameSpeed);
    }

    public void CheckState(string eventName)
    {
        if (Array.IndexOf(m_eventNamesWorker, eventName) >= 0) SetTimeScale(_gameSpeed);
        // This also overwrites the chosen speed, so a later start event applies 1 unless a button
        // has changed it since.
        if (Array.IndexOf(m_eventNamesPause, eventName) >= 0) SetTimeScale(1);
    }

    protected override void Wake()
    {
        _timeScale = Resolver.Need<ITimeScale>();
        // Only loaded here; clamping, the label and the time scale wait for the next SetTimeScale
        // call.
        _gameSpeed = Resolver.Need<IPrefs>().GetFloat("gs_factor", 1);
        m_buttonMinus.Clicked += PressMinus;
        m_buttonPlus.Clicked += PressPlus;
    }

    protected override void Enable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction += CheckState;
    }

    protected override void Disable()
    {
        if (Resolver.Find<IGlobalStatesController>() is { } states) states.OnBehaviourMenuElementsCalledAction -= CheckState;
    }
}
