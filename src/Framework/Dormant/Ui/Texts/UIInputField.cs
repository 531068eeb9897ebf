using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Dormant;

/// <summary>Wraps an optional input field. It converts to false if there is none: check that before anything else.</summary>
public sealed class UIInputField
{
    /// <summary>The field. Changes after the first use have no effect.</summary>
    public InputField? uiInput;

    IUIInputFieldElement? _impl;

    public event Action<string> onValueChanged
    {
        add => Implementation.OnValueChanged += value;
        remove => Implementation.OnValueChanged -= value;
    }

    public Label textComponent => Implementation.TextComponent;

    public string text { get => Implementation.Text; set => Implementation.Text = value; }

    public bool isFocused => Implementation.IsFocused;

    IUIInputFieldElement Implementation => _impl ??= new UIInputFieldElementImpl(uiInput);

    public static implicit operator bool([NotNullWhen(true)] UIInputField? input) => input is { Implementation.IsNull: false };

    public static implicit operator UIInputField(InputField? input) => new() { uiInput = input };

    public void ActivateInputField() => Implementation.ActivateInputField();
}

public interface IUIInputFieldElement
{
    /// <summary>Raised with the new text, also when code changes it.</summary>
    event Action<string> OnValueChanged;

    /// <summary>Whether the field is missing or destroyed.</summary>
    bool IsNull { get; }

    Label TextComponent { get; }

    string Text { get; set; }

    bool IsFocused { get; }

    void ActivateInputField();
}

sealed class UIInputFieldElementImpl(InputField? input) : IUIInputFieldElement
{
    public event Action<string> OnValueChanged
    {
        add => Field.Changed += value;
        remove => Field.Changed -= value;
    }

    public bool IsNull => !Life.Alive(input);

    public Label TextComponent => Field.Label;

    public string Text { get => Field.Text; set => Field.Text = value; }

    public bool IsFocused => Field.IsFocused;

    InputField Field => input ?? throw new InvalidOperationException("There is no input field");

    public void ActivateInputField() => Field.Focus();
}
