namespace Spindrift.Framework;

/// <summary>The pictures that a player can choose from.</summary>
public interface IAvatarContainer
{
    /// <summary>With the new picture.</summary>
    event Action<Sprite?>? OnCurrentAvatarChanged;

    Sprite? this[string avatarName] { get; }

    void RegistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator);

    void UnregistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator);
}

/// <summary>A feature that has a say in how the player's portrait is framed.</summary>
public interface IUserAvatarDecorator
{
    bool NeedGoldenFrame { get; }
}
