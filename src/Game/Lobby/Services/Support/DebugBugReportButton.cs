using System.Globalization;

namespace Spindrift.Lobby;

/// <summary>Opens a problem report to the studio, with the save and the logs attached. Its form is in the testers' language.</summary>
public sealed class DebugBugReportButton : Component
{
    public string email = CustomBuildSettings.Instance.supportEmail;

    public void OnClick()
    {
        var group = UserProfileController.Instance?.UserProfile.FocusGroupId;
        var body = $"<Описание проблемы>\n\n{new string('-', 26)} \n BugReport \n Фокус-группа : {group}";
        var time = DateTimeProvider.Now.ToString("yyyy-MM-dd-HH-mm-ss", CultureInfo.InvariantCulture);
        EMailHelper.SendEMail(
            email, "BugReport", body, FileUtils.GetSandBoxPathToFile("bug-report" + time), Path.GetFileName(NetworkRequest.logFileName));
    }
}
