namespace Spindrift.LiveOps;

/// <summary>An icon that is there already while the player may not take part yet, with the time that the calendar leaves.</summary>
public class SinglePlayerEventPreviewIcon : BaseSinglePlayerEventIcon, ILocalizeValuesProvider
{
    /// <summary>On for the preview.</summary>
    public OnOffObjects previewMainIconViews = new();

    /// <summary>Null unless it previews an event of the calendar.</summary>
    public ITimer? PreviewTimer { get; private set; }

    /// <summary>The first level at which the event runs.</summary>
    public object[] Get() => [singleEvent?.LevelShowFrom + 1 ?? 0];

    protected override void AfterInject()
    {
        var shown = singleEvent!;
        previewMainIconViews.SetStatus(!shown.IsReallyActivated);
        if (shown.IsActive || Resolver.Find<SinglePlayerEventPreviewManager>() is not { } previews || !previews.EventNeedPreview(shown)) return;

        if (previews.IsCalendarEvent(shown.Name))
            (PreviewTimer = new NotScriptletTimer()).BeginCount((float)(previews.GetEventEndDT(shown.Name) - DateTimeProvider.Now).TotalSeconds);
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
