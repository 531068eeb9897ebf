using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Framework;

/// <summary>Wraps an optional text element. Labels convert implicitly: <c>priceText = label</c>.</summary>
public sealed class UIText : IText
{
    /// <summary>A label, or an element with a text such as a button or counter.</summary>
    public IText? uiText;

    [Stored] string _textValue = "";

    public UIText() { }

    public UIText(IText? shownBy) => uiText = shownBy;

    /// <summary>The last stored text, which may differ from the one shown.</summary>
    public string Text { get => _textValue; set => SetText(value, andValue: true); }

    /// <summary>The text's colour; transparent if the element has none.</summary>
    public Color Color
    {
        get => Colored?.Color ?? Color.Clear;
        set => Colored?.Color = value;
    }

    IColored? Colored => uiText.Live() as IColored;

    /// <summary>True if there is an element that shows the text.</summary>
    public static implicit operator bool([NotNullWhen(true)] UIText? text) => Life.Alive(text?.uiText);

    public static implicit operator UIText(Label? label) => new(label);

    /// <param name="andValue">Whether to store the text as well. Otherwise <see cref="Text"/> does not change.</param>
    public void SetText(string value, bool andValue)
    {
        if (andValue) _textValue = value;
        uiText.Live()?.Text = value;
    }
}
