namespace Spindrift.Modes;

/// <summary>The "i" after a mode's title, which shows its rules. Place both in a row to keep it beside the title.</summary>
public sealed class ModeInfoButton(Label titleText, Color color, IReadOnlyList<ModeInfoButton.Line> lines) : Component
{
    /// <summary>Distance between the title and the button's box, which includes a touch margin.</summary>
    public const float TitleGap = 16;

    /// <param name="tinted">Whether the icon has the mode's colour.</param>
    public sealed record Line(string icon, string key, bool tinted = false);

    public SceneObject Build() => new Button(Show).In(Box.Of(96, 96),
        WellFace.Pill().In(Box.Of(72, 72), Fonts.Body(44, Palette.White).Says("i").In(Box.Fill()))).Named("Info").With(this);

    public void Show() => DungeonChoicePopup.ShowRules(titleText.Text, color,
        lines.Select(static line => new DungeonChoicePopup.Rule(line.icon, Loc.Get(line.key), line.tinted, iconSize: 84)),
        Loc.Get("dngm_ok"));
}
