using System.Collections;
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows for a few seconds how an upgrade's value is made up.</summary>
public sealed class ButtonUpgradeDetails : Component
{
    /// <summary>
    /// Canvas units above the point for which the details are shown, and the distance by which they rise when they appear.
    /// </summary>
    const float Above = 400, Rise = 25;

    /// <summary>How often per second the animations of appearing and of disappearing would run in full.</summary>
    const float ShowPace = 3, HidePace = 5;

    static readonly Wait s_reading = Wait.Seconds(3);

    public required CanvasGroup m_canvasGroup;

    public required Label m_title, m_description;

    int? _openedID;

    /// <summary>Shows the details above a point of the screen, unless some are open already.</summary>
    public void ShowInfo(Vector2 screenPoint, int buttonID, string total, string buttonName)
    {
        if (_openedID != null) return;
        _openedID = buttonID;
        Object.WorldPosition = new Vector3(screenPoint, 0);
        Object.Box!.Place += new Vector2(0, Above);
        SetData(total, buttonName);
        Run(Show());
    }

    /// <summary>Updates the value if the details of this button are open.</summary>
    public void TryUpdateInfo(string total, int buttonID)
    {
        if (_openedID == buttonID) SetData(total, "");
    }

    /// <summary>Sets the value and the title. An empty name keeps the title.</summary>
    public void SetData(string totalValue, string buttonName)
    {
        if (buttonName != "") m_title.Text = Loc.Format("upgrade_info_title", buttonName);
        m_description.Text = Line("upgrade_detail_base", "0") + Line("upgrade_detail_multiplier", "-")
            + Line("upgrade_detail_boost", "-") + "\r\n" + Line("upgrade_detail_total", totalValue).TrimEnd();
    }

    protected override void Wake() => m_canvasGroup.Alpha = 0;

    protected override void Disable()
    {
        m_canvasGroup.Alpha = 0;
        _openedID = null;
    }

    static string Line(string key, string value) => $"{Loc.Get(key)} <color=#FFFFFF>{value}</color>\r\n";

    IEnumerator Show()
    {
        var home = Object.Box!.Place;
        for (var way = 0f; way < 1; way += Time.Delta * ShowPace)
        {
            ShowAt(home, way);
            yield return null;
        }
        ShowAt(home, 1);
        yield return s_reading;
        for (var way = 1f; way > 0; way -= Time.Delta * HidePace)
        {
            ShowAt(home, way);
            yield return null;
        }
        ShowAt(home, 0);
        _openedID = null;
    }

    void ShowAt(Vector2 home, float way)
    {
        m_canvasGroup.Alpha = way;
        Object.Box!.Place = home + new Vector2(0, Rise * way);
    }
}
