/*
 * Presents a mode with its icon, title and text, and lets the player open its window or put it
 * off. The popup does not record that it was shown: DailyRunLobbyScenario does so once the popup
 * has opened, so both buttons merely close it and Play then opens the main window. The keys for
 * the texts come from the subclass, the icon and colour from the look.
 */
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Announces once that a mode is unlocked, and leads to its window.</summary>
public abstract class DailyUnlockedPopup(IDailyRunMode mode, DailyLook look, string titleKey, string textKey) : UIDisplayWindow
{
    /// <summary>
    /// Kept in a field because Layout places the icon and OpenedElement animates it.
    /// </summary>
    readonly Icon _sign = new(look.Icon);

    public void Play()
    {
        HideWindow();
        look.ShowMain();
    }

    public void Close() => HideWindow();

    protected sealed override SceneObject Layout()
    {
        var text = Fonts.Body(40, Palette.Foam).Tells(align: TextAlign.Centre).Shrinks(26);
        text.Anchor = TextAnchor.Middle;
        return new("Unlocked", Box.Fill())
        {
            new RaysFace { Color = look.Accent.Fade(0.25f), IsLight = true, Count = 16, Length = 1100 }.At(540, 800, 0, 0),
            Paper.Sinking().At(540, 400, 0, 0),
            Panels.Of(new Insets(Panels.Margin, 48, Panels.Margin, 50), spacing: 36,
                Fonts.Display(92, Palette.Saffron).Lifted().Says().Shrinks(44).In(Box.Across(110)).Key(titleKey),
                DailyArt.Hero(Box.Of(480, 480), new InfiniteRingsBackground { Mode = mode }, look.Accent, _sign.In(Box.Of(200, 200))),
                text.In(Box.Across(160)).Key(textKey),
                new PushButton { IsDisplay = true, TextSize = 92, Breathes = true, Clicked = Play }
                    .In(Box.Of(560, 160)).Named("Play").Key("inf_btn_play"),
                new PushButton { Tones = Tones.Neutral, Clicked = Close }.In(Box.Of(360, 100)).Named("Close").Key("inf_later")),
        };
    }

    protected sealed override void OpenedElement()
    {
        _sign.Object.PopIn(delay: 0.2f);
        // Without an audio system the popup opens silently.
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
    }
}
