namespace Spindrift.Meta;

/// <summary>Provides the daily section of the store. When no feature registers one, the section and its button do not appear.</summary>
public interface IStoreDailySection
{
    /// <summary>Whether there is anything in it. While there is not, section and button are hidden.</summary>
    bool IsOpen { get; }

    /// <summary>Builds the section. Its root must have a <see cref="Box.Across"/> box, which will be 1000 units wide.</summary>
    SceneObject Build();
}
