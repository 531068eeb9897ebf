namespace Spindrift.Tests;

/// <summary>Parts of the screen are always in the scene, also while they are hidden: finding one does not say that it shows.</summary>
static class Shown
{
    /// <summary>Null while the player cannot see it.</summary>
    public static T? Element<T>() where T : UIDisplayElement =>
        Find.All<T>().Find(static element => element.Object.Get<CanvasGroup>() is { Alpha: > 0 });

    /// <summary>The one of that name in a view.</summary>
    public static Button Button(Component view, string name) =>
        view.Object.AllBelow<Button>(inactive: false).Single(button => button.Object.Name == name);

    public static void Press(Component view, string name)
    {
        var button = Button(view, name);
        Assert.True(button.IsUsable, name);
        button.Click();
    }

    /// <summary>Plays until it shows, for ten seconds at most.</summary>
    public static T Await<T>(TestGame game) where T : UIDisplayElement
    {
        for (var i = 0; i < 100 && Element<T>() is null; i++) game.Play(0.1f);
        return Assert.IsAssignableFrom<T>(Element<T>());
    }
}
