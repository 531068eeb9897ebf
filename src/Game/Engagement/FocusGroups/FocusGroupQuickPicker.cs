namespace Spindrift.Engagement;

/// <summary>A button for each group that the levels know, so that a tester need not type it.</summary>
public sealed class FocusGroupQuickPicker : Component
{
    public InputField? inputFG;
    public Button? chooseButton;

    /// <summary>The buttons share its room.</summary>
    public SceneObject? container;

    public Func<PushButton>? buttonTemplate;

    /// <summary>Numbers first, in rising order; then the others as they were found.</summary>
    public static IEnumerable<string> DiscoverKnownFocusGroups() => LevelModelsCollection.Instance is not { } campaign
        ? []
        : campaign.levels.SelectMany(static level => level.fgs, static (_, other) => other.fg)
            .Concat(campaign.fgRules.Select(static rule => rule.fg ?? ""))
            .Where(static fg => fg != "").Distinct()
            .OrderBy(static fg => int.TryParse(fg, StringTools.culture, out var id) ? id : long.MaxValue);

    public void CreateButton(string fg)
    {
        if (container is null || buttonTemplate?.Invoke() is not { } button) return;
        (button.Text, button.Clicked) = (fg, () => Pick(fg));
        container.Add(button.In(Box.Fill()));
    }

    public void Pick(string fg)
    {
        inputFG?.Text = fg;
        chooseButton?.Click();
    }

    protected override void Start()
    {
        foreach (var fg in DiscoverKnownFocusGroups()) CreateButton(fg);
    }
}
