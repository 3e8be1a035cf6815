namespace ClientLogic.Logic;

public sealed partial class AchieveLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 8;

    // Titles come with achievements: there is nothing to ask for.

    public void AchieveTitleListQuery_OnRequest()
    {
    }

    public void AddNewAchieveTitle_OnRequest(int title_id)
    {
    }

    public void RemoveAchieveTitle_OnRequest(int title_id)
    {
    }

    public void UpgradeAchieveTitle_OnRequest(int title_id)
    {
    }
}
