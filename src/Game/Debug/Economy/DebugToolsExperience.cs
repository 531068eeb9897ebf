/*
 * Init follows the controller's values and rewrites both labels when a watched one changes. AddExp
 * only hands the amount to the controller, so the labels catch up by way of that and not from the
 * button.
 */
using Spindrift.Meta;

namespace Spindrift.DebugTools;

/// <summary>Shows the player's experience and adds to it.</summary>
public sealed class DebugToolsExperience : BaseDebugComponent
{
    public readonly Label expText = Info(), lvlText = Info();
    public readonly InputField countExpInput = ToolParts.Field("100");

    public void AddExp()
    {
        // A negative number is passed on as it is; text that is not a whole number does nothing.
        if (Number(countExpInput) is { } amount) Resolver.Find<ExperienceController>()?.AddExperience(amount);
    }

    protected override SceneObject[] Layout() =>
    [
        new Row().In(Box.Across(), Line(expText), Line(lvlText)), Beside(countExpInput.Framed("Amount"), Does("Add", AddExp)),
    ];

    protected override void Init()
    {
        if (Resolver.Find<ExperienceController>() is not { IsInitialized: true } experience) return;
        this.Follow(() => (expText.Text, lvlText.Text) = ($"Опыт: {experience.LocalCount}", $"Уровень: {experience.CurrentLvl}"))
            .Value(() => experience.GlobalCount).Value(() => experience.CurrentLvl);
    }
}
