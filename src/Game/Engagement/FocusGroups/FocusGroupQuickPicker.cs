namespace Spindrift.Engagement;

/// <summary>Shows a button for each test group that appears in the levels, so that testers do not have to type it.</summary>
public sealed class FocusGroupQuickPicker : Component
{
    public InputField? inputFG;
    public Button? chooseButton;

    /// <summary>The parent of the buttons, which share its width.</summary>
    public SceneObject? container;

    public Func<PushButton>? buttonTemplate;

    /// <summary>Finds the groups in the level data. Numbers come first in ascending order, then all others.</summary>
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
