namespace Spindrift.Dormant;

/// <summary>Switches objects between prepared looks, which have names.</summary>
public interface IStateSaver
{
    /// <summary>The index of the current state. Setting −1, or any index without a state, changes nothing on screen.</summary>
    int CurrentState { get; set; }

    int Length { get; }

    string? GetName(int index);
}

public static class StateSavers
{
    extension(IStateSaver saver)
    {
        public bool IsCurrentStateValid => saver.IsStateValid(saver.CurrentState);

        public IEnumerable<string> Names => Enumerable.Range(0, saver.Length).Select(i => saver.GetName(i)!);

        public bool IsStateValid(int index) => index >= 0 && index < saver.Length;

        /// <summary>The index of the first state with a name, or −1.</summary>
        public int GetStateByName(string name)
        {
            for (var i = 0; i < saver.Length; i++)
                if (saver.GetName(i) == name) return i;
            return -1;
        }

        public void SetState(string name) => saver.CurrentState = saver.GetStateByName(name);
    }
}
