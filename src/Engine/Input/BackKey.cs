namespace Spindrift.Engine;

public interface IBackReceiver
{
    /// <summary>Handles the back key. Returns whether the press was used.</summary>
    bool Back();
}

/// <summary>Offers the back key to its receivers, newest first, until one uses the press.</summary>
public static class BackKey
{
    static Receivers All => Game.Shared<Receivers>();

    /// <summary>Adds a receiver. One that is listed already keeps its place.</summary>
    public static void Add(IBackReceiver receiver)
    {
        if (!All.Contains(receiver)) All.Add(receiver);
    }

    public static void Remove(IBackReceiver receiver) => All.Remove(receiver);

    /// <summary>Handles a press of the back key. Receivers may be added and removed meanwhile.</summary>
    public static bool Press()
    {
        foreach (var receiver in All.ToArray().Reverse())
        {
            if (!Life.Alive(receiver) || !All.Contains(receiver)) continue;
            try
            {
                if (receiver.Back()) return true;
            }
            catch (Exception e)
            {
                Log.Exception(e, receiver);
            }
        }
        return false;
    }

    sealed class Receivers : List<IBackReceiver>;
}
