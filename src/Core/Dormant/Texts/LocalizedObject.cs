using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>An object that is shown in one language only.</summary>
public sealed class LocalizedObject
{
    public SystemLanguage Language;
    public SceneObject? SceneNode;
}
