/*
 * One row for a special parameter, built once with both an open and a locked background and reused
 * for each card that the window shows. The window calls either HideField or ShowField on every
 * update, and ShowField sets all that differs between the two states, so nothing remains from the
 * previous card.
 */
namespace Spindrift.Meta;

/// <summary>Shows a special parameter in a card's window: what it does, and its value or the level that unlocks it.</summary>
sealed class CardInfoUnlocks
{
    static readonly Paint s_lit = new(Color.Hex("#216A78"), Palette.PanelTop);

    readonly Label _title = Fonts.Action(34).Says(align: TextAlign.Left).Shrinks(),
        _description = Fonts.BodyLight(32).Says(align: TextAlign.Left).Shrinks(24);

    readonly Icon _sign = new();
    readonly SceneObject m_opened = new TileFace { Paint = s_lit, Radius = 30, Foot = 0 }.In(Box.Fill()),
        m_closed = WellFace.Locked().In(Box.Fill());

    internal CardInfoUnlocks() => Object = new SceneObject("Unlock", Box.Across(136))
    {
        m_opened, m_closed,
        new WellFace { Radius = 1000, Darkness = 0.45f, Line = Color.Clear }.At(22, 26, 84, 84, _sign.In(Box.Of(52, 52))),
        _title.At(130, 24, 676, 44), _description.At(130, 70, 676, 42),
    };

    internal SceneObject Object { get; }

    internal void HideField() => Object.ActiveSelf = false;

    /// <summary>
    /// The required level counts from 1, as the player sees it. The name and value appear only when
    /// unlocked; a locked row has the level in its title but still describes the parameter.
    /// </summary>
    internal void ShowField(bool unlocked, int requiredLevel, string description, string parameterName, string parameter)
    {
        (Object.ActiveSelf, m_opened.ActiveSelf, m_closed.ActiveSelf) = (true, unlocked, !unlocked);
        _title.Text = unlocked
            ? Loc.Format("name_and_value", parameterName, $"<color=#FFDB00>{parameter}</color>")
            : Loc.Format("unlocks_at_level_n", requiredLevel);
        (_description.Text, _description.Color) = (description, unlocked ? Palette.Foam : Palette.Mist);
        (_sign.Name, _sign.Color) = unlocked ? (Icons.Check, Palette.MintHi) : (Icons.Lock, Color.White);
    }
}
