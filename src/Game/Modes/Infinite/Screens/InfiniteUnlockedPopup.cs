namespace Spindrift.Modes;

public sealed class InfiniteUnlockedPopup()
    : DailyUnlockedPopup(Resolver.Need<InfiniteManager>(), DailyLook.Infinite, "inf_unlock_title", "inf_unlock_text")
{
    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(InfiniteUnlockedPopup));
}
