namespace Spindrift.Framework;

/// <summary>The popup that asks the player to sign in. Its callers provide the service.</summary>
public sealed class SignInFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
        [("sign-in", static () => Scene(fails: false)), ("sign-in-failed", static () => Scene(fails: true))];

    public override void Declare(Scenes scenes) => WindowsList.Add<PlatformLoginPopup>(PlatformLoginPopup.Link);

    /// <summary>Shows the popup with a sample service that takes a second and fails every other time.</summary>
    static SceneObject Scene(bool fails)
    {
        var (heard, tries) = (Fonts.Body(44).Says(), 0);
        var request = new PlatformLoginRequest(Login, () => heard.Text = "Declined");
        var behind = GalleryStage.Showing(heard.At(60, 760, 960, 70), new PushButton("Sign in", Ask).At(290, 880, 500, 150));
        return GalleryStage.Opening(behind, () =>
        {
            Ask();
            if (fails) heard.Object.Later(0.5f, static () => Find.First<PlatformLoginPopup>()?.OnYes());
        });

        void Ask() => heard.Run(PlatformLoginPopup.ShowAsync(request));

        void Login(Action<bool> done) => heard.Object.Later(1, () =>
        {
            var works = ++tries % 2 == 0;
            heard.Text = works ? "Signed in" : "Failed";
            done(works);
        });
    }
}
