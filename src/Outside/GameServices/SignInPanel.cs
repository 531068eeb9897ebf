/*
 * Asks for a portrait and a name before the first sign-in and hands both to Accepted. Choose sets
 * the index, the sprite and the suggested name together, so they always match: Start calls it with
 * a random index, and the arrows call it through Turn. Accept reports the result and then
 * dismisses the panel. The close control gets Dismiss directly, so leaving that way reports
 * nothing.
 */
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>
/// The stand-in's dialog for the first sign-in: the player picks a portrait and types a name. Without a name, the creature's is used.
/// </summary>
sealed class SignInPanel() : Overlay(order: 100)
{
    const int LongestName = 14;

    /// <summary>Called with name and portrait, before the panel closes.</summary>
    public required Action<string, string> Accepted;

    readonly AvatarView _portrait = new();
    /// <summary>
    /// Kept in a field because Choose changes its text with each portrait. It serves as the input's
    /// hint and as the name if none is typed.
    /// </summary>
    readonly Label _offered = Fonts.Body(52, Palette.Lamp.Fade(0.4f)).Says();
    InputField _name = null!;
    int _chosen;

    string Creature => SeaPortraits.Names[_chosen];

    protected override SceneObject Layout()
    {
        var (typed, hint) = (Fonts.Body(52, Palette.White).Says().Shrinks(28), _offered.In(Box.Fill(28, 0, 28)));
        _name = new InputField { Label = typed, Hint = hint, Limit = LongestName };
        return Panels.Of(new Insets(Panels.Margin, 34, Panels.Margin, 50), spacing: 34,
            new Row { Spacing = 20 }.In(Box.Across(96), new Icon(Icons.Crown).In(Box.Of(84, 84)),
                Fonts.Display(72, Palette.White).Lifted().Says().In(Box.Fit()).Key("house_games_title")),
            new TileFace { Paint = new Paint(Palette.Abyss5, Palette.Abyss3) }.In(Box.Across(580),
                new GlowFace { Color = Palette.Saffron.Fade(0.3f), Blur = 70 }.In(Box.On(0.5f, 0.5f, 280, 280, y: 96)),
                _portrait.Portrait(Box.On(0.5f, 0.5f, 300, 300, y: 96), Palette.Saffron),
                Arrow(Icons.ArrowL, -1), Arrow(Icons.ArrowR, 1),
                Fonts.BodyLight(32).Says().In(Box.On(0.5f, 0.5f, 620, 44, y: -112)).Key("house_games_name"),
                new WellFace().In(Box.On(0.5f, 0.5f, 620, 108, y: -198), hint, typed.In(Box.Fill(28, 0, 28))).With(_name)),
            HouseNotice.Of("house_games_stays", "house_games_stays_text"),
            new PushButton { Tones = Tones.Buy, TextSize = 68, Breathes = true, Clicked = Accept }
                .In(Box.Of(Panels.Inner - 20, 160)).Key("house_games_sign_in").Named("SignIn")).Closable(Dismiss);
    }

    protected override void Start() => Choose(Game.Current.Random.Range(0, SeaPortraits.Names.Count));

    SceneObject Arrow(string icon, int step) => new PushButton { Tones = Tones.Neutral, Clicked = () => Turn(step) }
        .In(Box.On(0.5f, 0.5f, 116, 116, x: step * 280, y: 96), new Icon(icon).In(Box.On(0.5f, 0.5f, 60, 60, y: 6)));

    void Turn(int step)
    {
        // The remainder keeps its sign in C#, so the count is added first: with 5 portraits, a
        // step left from 0 gives (0 - 1 + 5) % 5 = 4, and a step right from 4 gives 0.
        Choose((_chosen + step + SeaPortraits.Names.Count) % SeaPortraits.Names.Count);
        Swell.Play(_portrait.Object);
    }

    void Choose(int index)
    {
        _chosen = index;
        _portrait.SetSprite(SeaPortraits.Find(Creature));
        _offered.Text = Loc.Get($"house_games_{Creature}");
    }

    void Accept()
    {
        // A press that arrives after the panel was dismissed must not report a second time.
        if (IsDismissed) return;
        // Spaces alone count as no name, since they trim to length 0.
        Accepted(_name.Text.Trim() is { Length: > 0 } name ? name : _offered.Text, Creature);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Upgrade);
        Dismiss();
    }
}
