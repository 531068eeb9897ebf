using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>The names of chests, and the tiles on which they are shown.</summary>
static class ChestLook
{
    static readonly Paint s_violet = new(Color.Hex("#6D45C8"), Color.Hex("#2A1C5E"));

    internal static string NameKey(ChestType type) => type switch
    {
        ChestType.EPIC => "dngm_chest_epic",
        ChestType.RARE => "dngm_chest_rare",
        _ => "dngm_chest_common",
    };

    /// <summary>Builds a tile with the chest at the left and its name at the right. Further objects have room from x = 270 on.</summary>
    internal static SceneObject Tile(ChestType type, float height, Icon chest, params SceneObject[] more)
    {
        chest.Name = ChestGroupButton.Pictures(type).Closed;
        var paint = type == ChestType.EPIC ? OfferArt.Ember : type == ChestType.RARE ? s_violet : OfferArt.Azure;
        return new TileFace { Paint = paint, IsSideways = true }.In(Box.Across(height),
        [
            OfferArt.Rays(0.16f, 0.5f),
            chest.In(Box.On(0, 0.5f, 200, 200, x: 136)),
            Fonts.Display(62, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(32)
                .In(Box.Fill(270, 32, 30, height - 116)).Key(NameKey(type)),
            .. more,
        ]).Named(type.ToString());
    }
}
