using System.ComponentModel;

namespace Spindrift.Dormant;

public sealed partial class InGThreadReturner
{
    /// <summary>Work that is defined by two functions.</summary>
    public sealed class ThreadJumperWrapper : ThreadJumper
    {
        Func<bool>? _isDone;
        Action? _inGThread;

        public static ThreadJumperWrapper GetJumper(Func<bool> isDoneDelegate, Action inGThreadDelegate) =>
            new() { _isDone = isDoneDelegate, _inGThread = inGThreadDelegate };

        public bool isDone() => _isDone?.Invoke() ?? true;

        public bool canBeRemoved() => isDone();

        public void inGThread() => _inGThread?.Invoke();

        public void onRemove() => (_isDone, _inGThread) = (null, null);
    }

    /// <summary>
    /// Calls functions on the main thread for another thread: once, or repeatedly for a timer. If
    /// several calls are handed in within a frame, only the last one is made.
    /// </summary>
    public sealed class GThreadSynchronizeInvoke : ThreadJumper, ISynchronizeInvoke
    {
        sealed record Call(Delegate Method, object?[]? Args);

        Call? _next;
        bool _autoDestroy;
        volatile bool _shouldDestroy, _invokeCompleted;

        /// <summary>Whether the last call has been made, so that its result can be read.</summary>
        public bool invokeCompleted => _invokeCompleted;

        public object? invokeResult { get; private set; }

        public Exception? invokeException { get; private set; }

        public bool InvokeRequired => true;

        public static GThreadSynchronizeInvoke GetJumper(InGThreadReturner returner, bool autoDestroy)
        {
            var jumper = new GThreadSynchronizeInvoke { _autoDestroy = autoDestroy };
            returner.addJumper(jumper);
            return jumper;
        }

        /// <summary>Makes a single call, without waiting for the main thread.</summary>
        internal static GThreadSynchronizeInvoke Once(Delegate method, object?[]? args)
        {
            var jumper = new GThreadSynchronizeInvoke { _autoDestroy = true, _next = new Call(method, args) };
            Engine.Game.Current.MainThread.Post(() => Make().Take(jumper));
            return jumper;
        }

        public IAsyncResult BeginInvoke(Delegate method, object?[]? args)
        {
            Volatile.Write(ref _next, new Call(method, args));
            return null!;
        }

        public object EndInvoke(IAsyncResult result) => throw new NotImplementedException();

        public object Invoke(Delegate method, object?[]? args) => throw new NotImplementedException();

        /// <summary>Ends the calls. Pending ones are not made any more.</summary>
        public void Destroy() => _shouldDestroy = true;

        public bool isDone() => _shouldDestroy || Volatile.Read(ref _next) != null;

        public bool canBeRemoved() => _shouldDestroy || _autoDestroy;

        public void inGThread()
        {
            if (_shouldDestroy || Interlocked.Exchange(ref _next, null) is not { } call) return;
            (invokeResult, invokeException) = (null, null);
            try
            {
                invokeResult = InGThreadInvoker.Call(call.Method, call.Args);
            }
            catch (Exception e)
            {
                invokeException = e;
            }
            _invokeCompleted = true;
        }

        public void onRemove() => (invokeResult, invokeException) = (null, null);
    }
}
