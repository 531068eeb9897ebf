using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A card to choose, 328 x 636: rarity, picture in a medallion, name, level and what it does. After
/// changing a card that is already shown, call <see cref="Show"/>.
/// </summary>
public sealed class CardPlate : Button, INoted
{
    public Rarity Rarity = Rarity.New;

    /// <summary>The name of its picture, from <see cref="Icons"/>.</summary>
    public string Icon = "";

    /// <summary>The rarity in the player's language; empty for the English word.</summary>
    public string RarityName = "";

    public string Name = "";

    /// <summary>The level, or the kind of a new card.</summary>
    public string Line = "";

    /// <summary>What the card does, in words. Alternatively use <see cref="Changes"/>.</summary>
    public string Text = "";

    /// <summary>Up to two values that the card raises, each with its name and the values before and after.</summary>
    public IReadOnlyList<(string Name, string Before, string After)> Changes = [];

    /// <summary>Text of a ribbon across the left edge; empty for none.</summary>
    public string Ribbon = "";

    [Stored] TileFace? _face;
    [Stored] SceneObject? _content;

    public CardPlate() { }

    public CardPlate(Rarity rarity, string icon, string name, Action? clicked = null) : base(clicked) =>
        (Rarity, Icon, Name) = (rarity, icon, name);

    string IText.Text { get => Name; set => Set(ref Name, value); }

    string INoted.Note { get => Line; set => Set(ref Line, value); }

    public void Show()
    {
        if (_face is null) return;
        (_face.Frame, _face.Paint) = (Rarity.Frame, Rarity.Paint);
        if (_content != null) Game.DestroyNow(_content);
        var isNew = Rarity.Pips == 0;
        var rarity = RarityName != "" ? RarityName : Rarity.Name;
        _content = new SceneObject("Card", Box.Fill())
        {
            (isNew ? Fonts.Display(46, Rarity.Text) : Fonts.Label(34, Rarity.Text)).Says(rarity).Shrinks().At(14, 28, 300, 46),
            new MedallionFace { Color = isNew ? Palette.Lamp : Rarity.Frame }.At(70, 113, 188, 188),
            new Icon(Icon).At(112, 155, 104, 104),
            Fonts.Action(46, Palette.White).Says(Name).Shrinks().At(26, 311, 276, 60),
            Fonts.Action(34, isNew ? Palette.Mist : Palette.Foam).Says(Line).Shrinks(24).At(12, isNew ? 70 : 362, 304, 40),
            Words(),
            new CrestFace { Crest = Rarity.Crest, Color = Rarity.Frame }.At(99, -CrestFace.Above(Rarity.Crest), 130, 130),
        };
        if (!isNew) _content.Add(new PipsFace { Lit = Rarity.Pips, Color = Rarity.Text }.At(24, 76, 280, 23));
        if (Ribbon != "")
        {
            _content.Add(new PlateFace { Tones = Tones.Ad, Radius = 14 }.At(-12, 115, 121, 52,
                Fonts.Display(32, Palette.White).Says(Ribbon).Shrinks().In(Box.Fill(8, 0, 8, 0))));
        }
        Object.Add(_content);
        _content.SiblingIndex = 0;
    }

    void Set(ref string text, string value)
    {
        if (text == value) return;
        text = value;
        Show();
    }

    IEnumerable<SceneObject> Words()
    {
        if (Changes.Count == 0)
        {
            var text = Fonts.BodyLight(34, Palette.Lamp).Tells(Text, TextAlign.Centre).Shrinks();
            text.Anchor = TextAnchor.Middle;
            yield return text.At(20, 405, 288, 210);
        }
        const int Row = 94;
        // There is room for two. On a card with a ribbon, a button comes below them or takes the place of the second.
        var spare = Math.Max(0, 2 - Changes.Count) * Row / 2;
        var top = 405 + (Ribbon == "" ? spare : Math.Min(spare, 8));
        for (var i = 0; i < Changes.Count; i++)
        {
            var (name, before, after) = Changes[i];
            var y = top + Row * i;
            yield return Fonts.Body(34, Palette.Foam).Says(name).Shrinks().At(16, y, 296, 40);
            var change = $"{before}<color=#7FA9B2> › </color><color=#39FF00>{after}</color>";
            yield return Fonts.Number(50, Palette.White).Says(change).Shrinks().At(24, y + 39, 280, 52);
        }
    }

    protected override void Wake()
    {
        if (_face != null) return;
        Object.Add(_face = new TileFace { Radius = 38, Outline = 6, Foot = 16 });
        Show();
    }

    protected override void LateUpdate()
    {
        var sunk = IsPressed ? 10 : 0;
        if (_face!.Sunk == sunk) return;
        _face.Sunk = sunk;
        _content!.Box!.Place = new Vector2(0, -sunk);
    }
}
