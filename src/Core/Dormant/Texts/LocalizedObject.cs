using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>An object that is meant for the speakers of one language.</summary>
public sealed class LocalizedObject
{
    public SystemLanguage Language;
    public SceneObject? SceneNode;
}
