namespace Spindrift.Modes;

/// <summary>The "i" behind a mode's title, which opens its rules. A row that holds both keeps it there.</summary>
public sealed class ModeInfoButton(Label titleText, Color color, IReadOnlyList<ModeInfoButton.Line> lines) : Component
{
    /// <summary>Between the title and the button's box, whose rim takes touches too.</summary>
    public const float TitleGap = 16;

    /// <param name="tinted">The icon takes the mode's colour.</param>
    public sealed record Line(string icon, string key, bool tinted = false);

    public SceneObject Build() => new Button(Show).In(Box.Of(96, 96),
        WellFace.Pill().In(Box.Of(72, 72), Fonts.Body(44, Palette.White).Says("i").In(Box.Fill()))).Named("Info").With(this);

    public void Show() => DungeonChoicePopup.ShowRules(titleText.Text, color,
        lines.Select(static line => new DungeonChoicePopup.Rule(line.icon, Loc.Get(line.key), line.tinted, iconSize: 84)),
        Loc.Get("dngm_ok"));
}
