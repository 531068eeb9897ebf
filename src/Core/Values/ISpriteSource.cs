using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>A reference to a picture, such as the name of one in a content bundle.</summary>
public interface ISpriteSource
{
    /// <summary>The picture; null while it is not loaded.</summary>
    Sprite? Sprite { get; }
}
