namespace Spindrift.Framework;

/// <summary>The pictures that a player can choose from.</summary>
public interface IAvatarContainer
{
    /// <summary>Raised with the newly chosen picture.</summary>
    event Action<Sprite?>? OnCurrentAvatarChanged;

    Sprite? this[string avatarName] { get; }

    void RegistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator);

    void UnregistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator);
}

/// <summary>Lets a feature change the frame of the player's portrait.</summary>
public interface IUserAvatarDecorator
{
    bool NeedGoldenFrame { get; }
}
