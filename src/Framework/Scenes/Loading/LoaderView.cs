namespace Spindrift.Framework;

/// <summary>
/// Runs the stages of the start block by block: those of a block together, the next block when all have finished. A failure stops it
/// until the player tries again. Its object outlives the scene, so that it is still in front while the first one is made.
/// </summary>
public sealed class LoaderView : Component
{
    /// <summary>Stages that run one after the other before the blocks are asked for. They count as the beginning of the first.</summary>
    public LoadingStage[] Prelude = [];

    public required Func<IReadOnlyList<IReadOnlyList<LoadingStage>>> Blocks;

    /// <summary>The reference canvas on which stages show what is theirs.</summary>
    public SceneObject Stages { get; } = new("Stages", Box.Fill());

    readonly List<LoadingStage> _waiting = [];
    IReadOnlyList<LoadingStage> _block = [];

    public event Action? Finished;

    public bool IsFinished { get; private set; }

    /// <summary>The text key of what has stopped it; null while all goes well.</summary>
    public string? Failure { get; private set; }

    /// <summary>How many blocks are done; the one at work counts as far as it has come.</summary>
    public float Passed
    {
        get
        {
            if (_block.Count == 0) return field;
            var done = 0f;
            for (var i = 0; i < _block.Count; i++) done += _waiting.Contains(_block[i]) ? Math.Clamp(_block[i].Progress, 0, 0.99f) : 1;
            return field + done / _block.Count;
        }
        private set;
    }

    /// <summary>Runs those stages of the failed block again that have not finished.</summary>
    public void TryAgain() => Failure = null;

    protected override void Start() => Run(Load());

    IEnumerator Load()
    {
        yield return null;      // the screen is seen first
        foreach (var stage in Prelude) yield return Pass([stage]);
        var blocks = Blocks();
        for (var i = 0; i < blocks.Count; i++)
        {
            yield return Pass(_block = blocks[i]);
            (_block, Passed) = ([], i + 1);
        }
        IsFinished = true;
        Events.Tell(Finished);
    }

    IEnumerator Pass(IReadOnlyList<LoadingStage> block)
    {
        HashSet<LoadingStage> atWork = [];
        foreach (var stage in block)
        {
            _waiting.Add(stage);
            stage.StageFinished += () =>
            {
                atWork.Remove(stage);
                _waiting.Remove(stage);
            };
            stage.StageFailed += cause => Fail(stage, cause);
            Stages.Add(stage.Object ?? stage.In(Box.Fill()));
        }
        while (_waiting.Count > 0)
        {
            if (Failure is null && atWork.Count < _waiting.Count)
                foreach (var stage in _waiting.Except(atWork).ToArray()) Begin(stage);
            if (_waiting.Count > 0) yield return null;
        }

        void Begin(LoadingStage stage)
        {
            atWork.Add(stage);
            try
            {
                stage.StartStage();
            }
            catch (Exception e)
            {
                Log.Exception(e, stage);
                Fail(stage, LoadingStage.AnyError);
            }
        }

        void Fail(LoadingStage stage, string cause)
        {
            if (atWork.Remove(stage)) Failure ??= cause;
        }
    }
}
