namespace Spindrift.Framework;

/// <summary>Stores the profile in a file. It is saved together with everything else that has changed in the frame.</summary>
public sealed class UserProfileProvider : AbstractUserProfileProvider
{
    public const string FILE_NAME = "userprofile.json";

    readonly SaveFile _file;

    public UserProfileProvider()
    {
        _file = SaveFile.OfCopies(FILE_NAME, () => Model.Copy(), static copy => StrictJson.Write(copy.ToJson()));
        _file.Written += isWritten =>
        {
            if (isWritten) OnSaved();
        };
    }

    /// <summary>Raised before saving, so that recorders can write into the record.</summary>
    public event Action? AboutToSave;

    public override void LoadUserProfile() => Game.Current.MainThread.Work(() => _file.Read(ParseProfileString), OnProfileDataLoaded);

    public override void SaveUserProfile()
    {
        Events.Tell(AboutToSave);
        if (ModelLoaded) _file.SaveSoon();
    }

    static UserProfileModel? ParseProfileString(string text) =>
        StrictJson.ReadObject(text) is { } json ? UserProfileModel.FromJson(json) : null;

    void OnProfileDataLoaded(UserProfileModel? stored)
    {
        var model = stored ?? new UserProfileModel();
        model.currentFocusGroupInfo ??= CustomBuildSettings.Instance.GetDefaultFocusGroup();
        PruneOldAdvertisementModels(model);
        UserProfileModel = model;
        if (stored is null) SaveUserProfile();
        OnLoaded();
    }
}
