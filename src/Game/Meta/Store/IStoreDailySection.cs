namespace Spindrift.Meta;

/// <summary>The service of a feature that fills the store's daily section. Without one there is neither section nor button.</summary>
public interface IStoreDailySection
{
    /// <summary>A fresh tree in a <see cref="Box.Across"/>, which gets a width of 1000.</summary>
    SceneObject Build();
}
