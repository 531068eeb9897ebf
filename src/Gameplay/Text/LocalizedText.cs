using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Gives the button or label on its object the text of a key, and again whenever the player changes the language.</summary>
public sealed class LocalizedText(string key) : Component
{
    public LocalizedText() : this("") { }

    public string Key
    {
        get;
        set
        {
            field = value;
            if (IsOn) Refresh();
        }
    } = key;

    protected override void Enable()
    {
        Loc.LanguageChanged += Refresh;
        Refresh();
    }

    protected override void Disable() => Loc.LanguageChanged -= Refresh;

    void Refresh()
    {
        if (Key == "") return;
        var text = Loc.Get(Key);
        if (Object.Get<PushButton>() is { } button) button.Text = text;
        else if (Object.Get<Label>() is { } label) label.Text = text;
    }
}

public static class LocalizedTexts
{
    /// <summary>What the button or label says, by key: <c>new PushButton().At(40, 300, 400, 110).Key("yes")</c>.</summary>
    public static SceneObject Key(this SceneObject o, string key) => o.With(new LocalizedText(key));
}
