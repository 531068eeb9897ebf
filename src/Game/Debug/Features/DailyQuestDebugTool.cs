/*
 * The dropdowns show titles, while two arrays hold the template ids at the same positions, so a
 * choice becomes an id by its index. Init lists all templates once and follows the manager's
 * events. RefreshDropdown then reads today's quests again and rewrites the progress, as it also
 * does after a button has changed a quest. Without a manager the arrays stay empty and the buttons
 * do nothing.
 */
using Spindrift.LiveOps;

namespace Spindrift.DebugTools;

/// <summary>Advances one of today's quests or replaces it.</summary>
public sealed class DailyQuestDebugTool : BaseDebugComponent
{
    public readonly Dropdown questDropdown = new(), questToReplace = new();
    public readonly Label progressText = Fonts.Number(40).Says().Shrinks();
    public readonly InputField amountInput = ToolParts.Field("1");

    DailyQuestsManager? _quests;
    /// <summary>
    /// The order must match the options of the dropdowns, or a button would act on another quest
    /// than the one shown.
    /// </summary>
    string[] _templateIds = [], _allTemplateIds = [];

    /// <summary>
    /// Null when the index has no id, as with an empty list.
    /// </summary>
    string? Selected => _templateIds.ElementAtOrDefault(questDropdown.Value);

    protected override SceneObject[] Layout() =>
    [
        questDropdown.Build(), Beside(Line(progressText), amountInput.Framed("Amount"), Does("Add", OnAddProgress)),
        questToReplace.Build(), Does("Replace with this", OnReplaceQuest),
    ];

    protected override void Init()
    {
        if ((_quests = Resolver.Find<DailyQuestsManager>()) is null) return;
        _allTemplateIds = [.. _quests.Config.Templates.Select(static template => template.Id)];
        questToReplace.Options = Titles(_allTemplateIds);
        questDropdown.Changed = OnQuestSelected;

        // Follows changes from elsewhere: the clock may be changed on another tab, and a run continues behind the panel.
        this.Follow(RefreshDropdown).Event(_quests, nameof(_quests.OnDayStateChanged))
            .Event(_quests, nameof(_quests.OnQuestProgressChanged));
    }

    /// <summary>
    /// The id stands before the localized title, which is filled with the template's target value,
    /// or with 0 if the id has no template.
    /// </summary>
    string[] Titles(string[] ids) => Array.ConvertAll(
        ids, id => $"{id}. " + Loc.Format(DailyQuestExtensions.TitleLocKeyPrefix + id, _quests!.Config.Template(id)?.TargetValue ?? 0));

    void RefreshDropdown()
    {
        var ids = _quests!.GetCurrentDayState()?.quests.Select(static quest => quest.templateId).ToArray() ?? [];
        // The options are replaced only if the ids or their order changed, so mere progress does
        // not rebuild the list. The ids are stored in the same step to keep both aligned.
        if (!ids.SequenceEqual(_templateIds)) questDropdown.Options = Titles(_templateIds = ids);
        // Needed even when the ids are the same, since the progress may have changed.
        OnQuestSelected(questDropdown.Value);
    }

    void OnQuestSelected(int index)
    {
        var quest = _quests!.GetCurrentDayState()?.quests.FirstOrDefault(quest => quest.templateId == Selected);
        progressText.Text = quest is null ? "-" : $"{quest.currentValue} / {quest.targetValue}";
    }

    void OnAddProgress()
    {
        // Zero, negative numbers and unreadable text are refused.
        if (Number(amountInput) is not (> 0 and var amount) || Selected is not { } id) return;
        _quests!.DebugAddQuestProgress(id, amount);
        RefreshDropdown();
    }

    void OnReplaceQuest()
    {
        if (Selected is not { } old || _allTemplateIds.ElementAtOrDefault(questToReplace.Value) is not { } fresh) return;
        // The list is read again only if the manager reports a replacement.
        if (_quests!.DebugReplaceQuest(old, fresh)) RefreshDropdown();
    }
}
