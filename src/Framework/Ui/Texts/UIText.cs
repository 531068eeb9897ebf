using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Framework;

/// <summary>A text that a view may or may not have. A label stands for one by itself: <c>priceText = label</c>.</summary>
public sealed class UIText : IText
{
    /// <summary>A label, or a part with a text such as a button or a counter.</summary>
    public IText? uiText;

    [Stored] string _textValue = "";

    public UIText() { }

    public UIText(IText? shownBy) => uiText = shownBy;

    /// <summary>What was stored last, whatever is shown.</summary>
    public string Text { get => _textValue; set => SetText(value, andValue: true); }

    /// <summary>Clear where there is nothing that takes a colour.</summary>
    public Color Color
    {
        get => Colored?.Color ?? Color.Clear;
        set => Colored?.Color = value;
    }

    IColored? Colored => uiText.Live() as IColored;

    /// <summary>Whether anything shows it.</summary>
    public static implicit operator bool([NotNullWhen(true)] UIText? text) => Life.Alive(text?.uiText);

    public static implicit operator UIText(Label? label) => new(label);

    /// <param name="andValue">Off: it is only shown, and <see cref="Text"/> stays.</param>
    public void SetText(string value, bool andValue)
    {
        if (andValue) _textValue = value;
        uiText.Live()?.Text = value;
    }
}
