namespace Spindrift.Engine;

public interface IBackReceiver
{
    /// <summary>Answers whether the press was for it.</summary>
    bool Back();
}

/// <summary>Asks its receivers from the newest to the oldest until one accepts the press.</summary>
public static class BackKey
{
    static Receivers All => Game.Shared<Receivers>();

    /// <summary>Who is listed already keeps its turn.</summary>
    public static void Add(IBackReceiver receiver)
    {
        if (!All.Contains(receiver)) All.Add(receiver);
    }

    public static void Remove(IBackReceiver receiver) => All.Remove(receiver);

    /// <summary>What happens when the player presses the key. Receivers may come and go while they answer.</summary>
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
