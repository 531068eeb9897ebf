namespace Spindrift.Modes;

/// <summary>Colours a button by its purpose and by whether it can be used.</summary>
public sealed class DungeonButtonView : Component
{
    public enum Kind { Main, Secondary, Ad, Danger, Success }

    /// <summary>The state of the button. <see cref="Pressed"/> only darkens a plain one; others sink by themselves.</summary>
    public enum State { Normal, Pressed, Disabled, Processing, Insufficient }

    /// <summary>Whether the button has the game's look; otherwise it is flat and black.</summary>
    public bool gameSkin = true;

    /// <summary>In the game's look, makes the button green whatever its purpose, and grey once purchased.</summary>
    public bool purchaseSkin;

    static readonly Tones s_bought = Flat(DungeonPalette.Hex("616161"), DungeonPalette.White);

    public DungeonButtonView(PushButton button) => Button = button;

    public PushButton Button { get; }

    public Kind ButtonKind { get; set => Apply(field = value, ButtonState); }

    public State ButtonState { get; set => Apply(ButtonKind, field = value); }

    public SceneObject At(float x, float y, float width, float height) => Button.At(x, y, width, height).With(this);

    public void SetText(string text) => Button.Text = text;

    public void Show(Kind kind, State state, string text) => (ButtonKind, ButtonState, Button.Text) = (kind, state, text);

    protected override void Enable() => Apply(ButtonKind, ButtonState);

    static Tones GameTones(Kind kind) => kind switch
    {
        Kind.Main => Tones.Primary,
        Kind.Secondary => Tones.Second,
        Kind.Ad => Tones.Ad,
        Kind.Danger => Tones.Damage,
        _ => Tones.Buy,
    };

    static Tones PlainTones(Kind kind, bool isPressed)
    {
        var (fill, pressed, line) = kind switch
        {
            Kind.Ad => (DungeonPalette.Ad, DungeonPalette.AdPressed, DungeonPalette.White),
            Kind.Danger => (DungeonPalette.Black, DungeonPalette.DangerPressed, DungeonPalette.Danger),
            Kind.Success => (DungeonPalette.Black, DungeonPalette.Black, DungeonPalette.Success),
            _ => (DungeonPalette.Black, DungeonPalette.Pressed, DungeonPalette.White),
        };
        return Flat(isPressed ? pressed : fill, line);
    }

    static Tones Flat(Color fill, Color line) => new(fill, fill, fill, line, line) { Edge = line };

    void Apply(Kind kind, State state)
    {
        Button.Tones = !gameSkin ? PlainTones(kind, state == State.Pressed)
            : !purchaseSkin ? GameTones(kind)
            : kind == Kind.Success ? s_bought
            : Tones.Buy;
        Button.Interactable = state is State.Normal or State.Pressed;
        Button.IsBusy = state == State.Processing;
    }
}
