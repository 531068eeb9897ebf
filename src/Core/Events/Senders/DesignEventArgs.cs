/*
 * Fills in a design event under either category, sub-category and result, or four or five numbered
 * keys. The public constructors all lead to the private one, which sets the event type before the
 * other values.
 */
using static Spindrift.Core.CommonEventsAndConstants;

namespace Spindrift.Core;

/// <summary>Arguments of an event about how players use the game.</summary>
public class DesignEventArgs : GameEventsArgs
{
    public DesignEventArgs(string category, string subCategory, string result, object? imSender = null) : this(imSender)
    {
        SetArg(Categories.CATEGORY, category);
        SetArg(Args.SUB_CATEGORY, subCategory);
        SetArg(Args.RESULT, result);
    }

    /// <summary>
    /// Four strings choose this overload, because a string fits arg4 better than the object sender
    /// of the one above.
    /// </summary>
    public DesignEventArgs(string arg1, string arg2, string arg3, string arg4, object? imSender = null) : this(imSender)
    {
        SetArg(Args.ARG_1, arg1);
        SetArg(Args.ARG_2, arg2);
        SetArg(Args.ARG_3, arg3);
        SetArg(Args.ARG_4, arg4);
    }

    public DesignEventArgs(string arg1, string arg2, string arg3, string arg4, string arg5, object? imSender = null)
        : this(arg1, arg2, arg3, arg4, imSender) => SetArg(Args.ARG_5, arg5);

    DesignEventArgs(object? imSender) : base(imSender) => SetArg(EventTypes.EVENT_TYPE, EventTypes.DESIGN_EVENT);
}
