namespace Spindrift.Framework;

/// <summary>
/// Runs the loading stages in blocks: those of a block in parallel, the next block when all have finished. A failure stops it until the
/// player retries. Its object survives the scene change, to stay visible while the first scene loads.
/// </summary>
public sealed class LoaderView : Component
{
    /// <summary>Stages that run one after the other before the blocks are created. They count as part of the first block.</summary>
    public LoadingStage[] Prelude = [];

    public required Func<IReadOnlyList<IReadOnlyList<LoadingStage>>> Blocks;

    /// <summary>The reference canvas on which stages show their content.</summary>
    public SceneObject Stages { get; } = new("Stages", Box.Fill());

    readonly List<LoadingStage> _waiting = [];
    IReadOnlyList<LoadingStage> _block = [];

    public event Action? Finished;

    public bool IsFinished { get; private set; }

    /// <summary>The text key of the error that has stopped the start; null if there is none.</summary>
    public string? Failure { get; private set; }

    /// <summary>The number of finished blocks, plus the progress of the current one.</summary>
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

    /// <summary>Repeats the unfinished stages of the failed block.</summary>
    public void TryAgain() => Failure = null;

    protected override void Start() => Run(Load());

    IEnumerator Load()
    {
        yield return null;      // so that the screen appears first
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
                foreach (var stage in _waiting.Except(atWork).Where(static stage => stage.CanStart).ToArray()) Begin(stage);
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
