/*
 * Hides a window and reports its opening and closing; the events carry no arguments, so a handler
 * cannot tell windows apart.
 */
namespace Spindrift.Gameplay;

public interface IUIDisplayWindow
{
    delegate void WindowOpenedActionEvent();

    delegate void WindowClosedActionEvent();

    event WindowOpenedActionEvent OnWindowOpenedAction;

    event WindowClosedActionEvent OnWindowClosedAction;

    void HideWindow();
}
