using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Something that stands for a picture, such as the name of one in a content bundle.</summary>
public interface ISpriteSource
{
    /// <summary>Null while it is not loaded.</summary>
    Sprite? Sprite { get; }
}
