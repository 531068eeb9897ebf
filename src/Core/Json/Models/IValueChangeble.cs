/*
 * Lets listeners follow a value's changes without knowing its type.
 */
namespace Spindrift.Core;

public interface IValueChangeble
{
    event Action? ValueChangedEvent;
}
