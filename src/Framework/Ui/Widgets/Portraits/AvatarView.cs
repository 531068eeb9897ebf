using System.Numerics;

namespace Spindrift.Framework;

/// <summary>A player's portrait: <c>_avatar.Portrait(Box.At(160, 8, 72, 72))</c>, then <c>_avatar.SetSprite(picture)</c>.</summary>
public sealed class AvatarView : Component
{
    /// <summary>Size of a sea creature relative to the disc.</summary>
    const float CreatureShare = 0.74f;

    public Image? image;

    /// <summary>Shows the golden frame.</summary>
    public OnOffObjects goldTicketMember = new();

    public Button? button;

    /// <summary>Shown for players without a picture. If it is null, the portrait shows the ball.</summary>
    public Sprite? defaultSprite;

    [Stored] PortraitFace? _disc;
    IAvatarContainer? _userAvatarContainer;
    bool _knowsDefault;

    /// <summary>The face that draws the portrait; null if none was built.</summary>
    [field: Stored]
    public PortraitFace? Frame { get; private set; }

    /// <summary>Builds the game's round portrait. Sea creatures are shown on a coloured disc, other pictures fill it.</summary>
    public SceneObject Portrait(Box box, Color? rim = null)
    {
        (image, _disc) = (new Image { TakesTouches = false }, new PortraitFace { HasRim = false });
        Frame = new PortraitFace { HasDisc = false, Rim = rim ?? Palette.Abyss5 };
        var gold = new PortraitFace { HasDisc = false, Rim = Palette.SaffronHi }.In(Box.Fill(-6, -6, -6, -6));
        goldTicketMember = new OnOffObjects { onObjects = [gold] };
        var picture = new RoundMask().In(Box.Fill(2, 2, 2, 2), image.In(Box.Fill()));
        var portrait = this.In(box, _disc.In(Box.Fill(), picture), Frame.In(Box.Fill()), gold);
        SetGoldenFrame(false);
        SetSprite(null);
        return portrait;
    }

    /// <summary>Shows a picture. At the first call, the image's present picture becomes the default if there is none.</summary>
    public AvatarView Init(Sprite? sprite)
    {
        if (!_knowsDefault && _disc is null) defaultSprite ??= image?.Sprite;
        _knowsDefault = true;
        SetSprite(sprite);
        return this;
    }

    public void SetSprite(Sprite? sprite)
    {
        if (!Life.Alive(image)) return;
        image.Sprite = sprite = sprite.Live() ?? defaultSprite.Live();
        if (_disc is null) return;
        var tone = sprite is null ? null : SeaPortraits.ToneOf(sprite);
        (_disc.Tone, _disc.ShowsBall, image.Enabled) = (tone ?? Palette.Abyss2, sprite is null, sprite != null);
        image.Object.Scale = new Vector3(tone is null ? 1 : CreatureShare);
        image.Object.Parent!.Get<RoundMask>()!.Enabled = sprite != null && tone is null;
    }

    public void SetGoldenFrame(bool value) => goldTicketMember.SetStatus(value);

    /// <summary>Updates the portrait whenever the player chooses another picture.</summary>
    public void SubscribeToChanges(IAvatarContainer? userAvatarContainer)
    {
        _userAvatarContainer?.OnCurrentAvatarChanged -= SetSprite;
        _userAvatarContainer = userAvatarContainer;
        userAvatarContainer?.OnCurrentAvatarChanged += SetSprite;
    }

    public void AddOnClickAction(Action<AvatarView> onClickAction)
    {
        if (button is null)
        {
            button = Object.AddNew<Button>();
            (_disc ?? (Drawable?)image)?.TakesTouches = true;
        }
        button.Clicked += () => onClickAction(this);
    }

    public void RemoveAllListeners() => button?.Clicked = null;

    protected override void Destroyed() => SubscribeToChanges(null);
}
