namespace Spindrift.LiveOps;

/// <summary>An icon that is also shown before the player may take part, with the time left by the calendar.</summary>
public class SinglePlayerEventPreviewIcon : BaseSinglePlayerEventIcon, ILocalizeValuesProvider
{
    /// <summary>Switched on during the preview.</summary>
    public OnOffObjects previewMainIconViews = new();

    /// <summary>The time left by the calendar; null unless this previews one of its events.</summary>
    public ITimer? PreviewTimer { get; private set; }

    /// <summary>The number of the first level with the event, for the text.</summary>
    public object[] Get() => [singleEvent?.LevelShowFrom + 1 ?? 0];

    protected override void AfterInject()
    {
        var shown = singleEvent!;
        previewMainIconViews.SetStatus(!shown.IsReallyActivated);
        if (shown.IsActive || Resolver.Find<SinglePlayerEventPreviewManager>() is not { } previews) return;
        if (!previews.EventNeedPreview(shown)) return;

        if (previews.IsCalendarEvent(shown.Name))
        {
            PreviewTimer = new NotScriptletTimer();
            PreviewTimer.BeginCount((float)DateTimeProvider.Until(previews.GetEventEndDT(shown.Name)).TotalSeconds);
        }
        Init(shown.ShowProgressExternal, PreviewTimer);
        Show();
    }

    protected override void OnActivateEvent(BaseSinglePlayerEvent activated)
    {
        PreviewTimer?.EndCount();
        base.OnActivateEvent(activated);
        previewMainIconViews.Off();
        UpdateView();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        PreviewTimer?.EndCount();
    }
}
