namespace Spindrift.Leaderboards;

/// <summary>One player's line in any table.</summary>
/// <param name="Score">The score as displayed: points, a time or a depth.</param>
public sealed record Standing(int Place, string Name, string Score)
{
    public Sprite? Picture { get; init; }

    /// <summary>Address from which the picture is loaded if <see cref="Picture"/> is null.</summary>
    public string PictureUrl { get; init; } = "";

    public bool IsOwn { get; init; }

    public bool IsVip { get; init; }
}

/// <summary>
/// Base of rows, pillars and cards that show a player's portrait, name and score. A view can be reused for another player.
/// </summary>
public abstract class StandingView : Component, IRow<Standing>
{
    public Standing? Standing { get; private set; }

    /// <summary>What a press does; without it the view takes no presses.</summary>
    public Action? Pressed { get; set => (_button.Clicked, _button.Enabled) = (field = value, value != null); }

    protected AvatarView Avatar { get; } = new();

    readonly Button _button = new() { Enabled = false };
    RemotePortrait? _portrait;

    public void Show(Standing item)
    {
        Standing = item;
        _portrait ??= new RemotePortrait(Avatar);
        _portrait.Show(item.Picture, item.PictureUrl, item.IsOwn ? null : RemotePortrait.CreatureFor(item.Name));
        Fill(item);
    }

    /// <summary>A label for a player's name. Names come from outside, so tags in them are not interpreted.</summary>
    protected static Label NameLabel(TextStyle style, TextAlign align) =>
        new() { Style = style, Align = align, HasTags = false, Shortens = true };

    protected SceneObject Pressable(Box box, params ReadOnlySpan<SceneObject> parts) => this.In(box, parts).With(_button);

    protected abstract void Fill(Standing standing);
}
