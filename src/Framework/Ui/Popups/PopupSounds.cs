/*
 * Accepts the name of a popup sound and does nothing.
 */
namespace Spindrift.Framework;

static class PopupSounds
{
    internal static void Play(string name) { }
}
