namespace Spindrift.Modes;

/// <summary>A slot for a perk, as in the run's HUD.</summary>
/// <param name="gameSkin">Whether it has the game's look; otherwise it is black in a white frame.</param>
public sealed class DungeonSlotView(UpgradeOfferCardSlot slot, bool gameSkin = true) : Component
{
    readonly SlotFace _face = new()
    {
        Kind = slot switch
        {
            UpgradeOfferCardSlot.BALL => SlotKind.Ball,
            UpgradeOfferCardSlot.TRAIL => SlotKind.Trail,
            _ => SlotKind.Boost,
        },
    };

    readonly Icon _icon = new();
    readonly Label _rank = Fonts.Number(32, Palette.SaffronHi).Says();
    readonly WellFace _badge = new() { Radius = 1000, Darkness = 1, Line = Palette.Saffron };
    int _shownRank;

    public bool Occupied => _face.IsFull;

    public SceneObject Build(float size) => (gameSkin ? _face : (Drawable)new PlainFace()).In(Box.Of(size, size),
        _icon.In(Box.Of(size * 0.7f, size * 0.7f)), _badge.In(Box.On(1, 0, 46, 46, x: -6, y: 6), _rank.In(Box.Fill()))).With(this);

    /// <param name="perk">The perk; null for an empty slot.</param>
    public void Show(DungeonMapPerk? perk)
    {
        var rank = perk?.rank ?? 0;
        if (IsOn && rank > _shownRank) Swell.Play(Object, power: 2.4f);
        _face.IsFull = _badge.Object.ActiveSelf = perk != null;
        (_icon.Name, _rank.Text, _shownRank) = (perk is null ? "" : CardsPerkCatalog.IconOf(perk.cardId), $"{rank}", rank);
    }
}
