using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// A text that the player types into a label. A click gives it the keyboard; Enter, the back key or
/// a touch elsewhere takes it away again. The typed text stays in any case.
/// </summary>
public sealed class InputField : Control, IClickHandler, IBackReceiver
{
    const float BlinkTime = 0.5f;

    /// <summary>The label that shows the text; tags in it are not read.</summary>
    public required Label Label;

    /// <summary>Shown while there is no text.</summary>
    public SceneObject? Hint;

    /// <summary>The largest number of characters; 0 for no limit.</summary>
    public int Limit;

    /// <summary>Whether Enter begins a new line.</summary>
    public bool HasLines;

    /// <summary>Decides which characters may be typed; null for all.</summary>
    public Func<char, bool>? Accepts;

    /// <summary>Called after every change, also one by code.</summary>
    public Action<string>? Changed;

    /// <summary>Called when the player presses Enter or leaves the field.</summary>
    public Action<string>? Submitted;

    int _caret;
    double _typed;

    public string Text
    {
        get => Label.Text;
        set
        {
            if (Label.Text == value) return;
            Label.Text = value;
            _caret = Math.Min(_caret, value.Length);
            ShowHint();
            Events.Tell(Changed, value);
        }
    }

    /// <summary>Whether it has the keyboard.</summary>
    public bool IsFocused { get; private set; }

    public void Focus()
    {
        if (IsFocused || !IsOn) return;
        IsFocused = true;
        _caret = Text.Length;
        _typed = Time.UnscaledNow;
        BackKey.Add(this);
    }

    /// <summary>Ends typing and takes the keyboard away.</summary>
    public void Submit()
    {
        if (!IsFocused) return;
        Blur();
        Events.Tell(Submitted, Text);
    }

    protected internal override void Wake()
    {
        Label.HasTags = false;
        ShowHint();
    }

    protected internal override void Update()
    {
        if (!IsFocused) return;
        if (!IsUsable || IsTouchedElsewhere())
        {
            Submit();
            return;
        }
        ReadKeys();
        if (!IsFocused) return;
        Label.Caret = (Time.UnscaledNow - _typed) % (2 * BlinkTime) < BlinkTime ? _caret : -1;
    }

    protected internal override void Disable()
    {
        base.Disable();
        if (IsFocused) Blur();
    }

    bool IBackReceiver.Back()
    {
        Blur();
        return true;
    }

    void IClickHandler.Click(Pointer finger)
    {
        if (!IsUsable) return;
        Focus();
        _typed = Time.UnscaledNow;
        if (Label.Object.Box?.FromScreen(finger.At) is { } at) _caret = Label.CharacterAt(at);
    }

    void Blur()
    {
        IsFocused = false;
        Label.Caret = -1;
        BackKey.Remove(this);
    }

    bool IsTouchedElsewhere()
    {
        foreach (var finger in Pointers.Current.Fingers)
            if (finger.Target != Object && finger.Target?.IsBelow(Object) != true) return true;
        return false;
    }

    void ReadKeys()
    {
        var before = _caret;
        if (Input.Typed.Length > 0) Type(Input.Typed);
        if (Input.WasPressed(Key.Backspace) && _caret > 0) Erase(Step(-1), _caret);
        if (Input.WasPressed(Key.Delete) && _caret < Text.Length) Erase(_caret, Step(1));
        if (Input.WasPressed(Key.Left)) _caret = Step(-1);
        if (Input.WasPressed(Key.Right)) _caret = Step(1);
        if (Input.WasPressed(Key.Home)) _caret = 0;
        if (Input.WasPressed(Key.End)) _caret = Text.Length;
        if (_caret != before) _typed = Time.UnscaledNow;
        if (!Input.WasPressed(Key.Enter)) return;
        if (HasLines) Type("\n");
        else Submit();
    }

    /// <summary>The next place for the caret. It never lands between the halves of a surrogate pair.</summary>
    int Step(int by)
    {
        var at = Math.Clamp(_caret + by, 0, Text.Length);
        return at > 0 && at < Text.Length && char.IsLowSurrogate(Text[at]) ? at + by : at;
    }

    void Type(string typed)
    {
        var text = new StringBuilder(typed.Length);
        foreach (var rune in typed.EnumerateRunes())
        {
            var allowed = rune.Value == '\n' ? HasLines : !Rune.IsControl(rune);
            if (allowed && Accepts is { } accepts) allowed = rune.IsBmp && accepts((char)rune.Value);
            if (allowed && (Limit == 0 || Text.Length + text.Length + rune.Utf16SequenceLength <= Limit)) text.Append(rune.ToString());
        }
        if (text.Length == 0) return;
        var at = _caret;
        _caret += text.Length;
        Text = Text.Insert(at, text.ToString());
    }

    void Erase(int from, int to)
    {
        _caret = from;
        Text = Text.Remove(from, to - from);
    }

    void ShowHint()
    {
        if (Hint.Live() is { } hint) hint.ActiveSelf = Text.Length == 0;
    }
}
